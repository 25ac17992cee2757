using Gildbrook.Contract.Calls;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>Finds the handler of a call by its path.</summary>
internal sealed class CallTable
{
    private readonly Dictionary<string, Call> _calls = [];

    /// <param name="path">Only needed when it differs from the request's usual path.</param>
    public void Add<TRequest>(Func<Player, TRequest, object> handle, string? path = null) where TRequest : NetMessage, new()
    {
        var sample = new TRequest();
        bool isMustSend = sample is NetEvent { isMustSend: true };
        _calls.Add(path ?? sample.uri, new Call(typeof(TRequest), isMustSend, (player, request) => handle(player, (TRequest)request)));
    }

    public Call? Find(string path) => _calls.GetValueOrDefault(path);
}
