using Gildbrook.Classic.Events;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Classic.Tests.Events;

public sealed class EventDispatcherTests : IDisposable
{
    private readonly App _app = new();
    private readonly List<string> _received = [];

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Each_dispatcher_tells_its_own_listeners_once_and_in_order()
    {
        var first = new Dispatcher();
        var second = new Dispatcher();
        SceneObject.Spawn("First").Add(first);
        SceneObject.Spawn("Second").Add(second);
        first.AddEventListener("close", Receive);
        first.AddEventListener("close", type => _received.Add($"then {type}"));
        first.AddEventListener("close", Receive);
        second.AddEventListener("close", _ => _received.Add("other"));
        first.DispatchEvent("close");
        first.DispatchEvent("complete");
        Assert.Equal(["close", "then close"], _received);

        second.AddEventListener("complete", Receive);
        second.RemoveEventListener("complete", Receive);
        Assert.False(second.HasEventListener("complete"));
    }

    private void Receive(string type) => _received.Add(type);

    private sealed class Dispatcher : EventDispatcher;
}
