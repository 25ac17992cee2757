using System.Text;

namespace Gildbrook.Engine.Web;

/// <summary>Result of a request. Without a reply the status is 0, and <see cref="Fault"/> gives the reason.</summary>
public sealed record WebReply(int Status, byte[] Body, RequestState State = RequestState.Finished, string Fault = "")
{
    public bool HasAnswer => State == RequestState.Finished;

    public bool IsSuccess => Status is >= 200 and < 300;

    public string Text => Encoding.UTF8.GetString(Body);

    internal static WebReply None(RequestState state, string fault) => new(0, [], state, fault);
}
