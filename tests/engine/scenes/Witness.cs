using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tests.Scenes;

/// <summary>Records each callback that the engine calls on its object.</summary>
internal sealed class Witness(List<string> received) : Component
{
    protected override void OnCreated() => received.Add($"created {Object}");

    protected override void OnEnabled() => received.Add($"enabled {Object}");

    protected override void OnStarted() => received.Add($"started {Object}");

    protected override void OnDisabled() => received.Add($"disabled {Object}");

    protected override void OnDestroyed() => received.Add($"destroyed {Object}");
}
