using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework.Events;

namespace Gildbrook.Game.Tests.Framework.Events;

public sealed class SignalManagerTests : IDisposable
{
    private readonly App _app = new();
    private readonly List<string> _received = [];

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Signals_pass_over_what_has_failed_or_gone()
    {
        var gone = new Listener(_received);
        SceneObject.Spawn("Gone").Add(gone);
        SignalManager<int>.AddListener("jump", _ => throw new InvalidOperationException());
        SignalManager<int>.AddListener("jump", gone.Receive);
        SignalManager<int>.AddListener("jump", ReceiveNumber);
        SignalManager<string>.AddListener("jump", Receive);
        SignalManager<int>.Notify("jump", 1);
        gone.Object.Destroy();
        SignalManager<int>.Notify("jump", 2);
        SignalManager<int>.RemoveListener("jump", ReceiveNumber);
        SignalManager<int>.Notify("jump", 3);
        SignalManager<int>.Notify("unknown", 4);
        Assert.Equal(["listener 1", "1", "2"], _received);
        Assert.Equal(3, _app.Log.ErrorCount);
    }

    private void Receive(string type) => _received.Add(type);

    private void ReceiveNumber(int number) => _received.Add($"{number}");

    private sealed class Listener(List<string> received) : Component
    {
        public void Receive(int number) => received.Add($"listener {number}");
    }
}
