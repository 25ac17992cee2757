using Gildbrook.Contract.Calls;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>The calls by path.</summary>
internal sealed class CallTable
{
    private readonly Dictionary<string, Call> _calls = [];

    /// <param name="path">Left out, it is the request's usual one.</param>
    public void Add<TRequest>(Func<Player, TRequest, object> answer, string? path = null) where TRequest : NetMessage, new()
    {
        var sample = new TRequest();
        bool isMustSend = sample is NetEvent { isMustSend: true };
        _calls.Add(path ?? sample.uri, new Call(typeof(TRequest), isMustSend, (player, request) => answer(player, (TRequest)request)));
    }

    public Call? Find(string path) => _calls.GetValueOrDefault(path);
}
