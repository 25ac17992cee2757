using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tests.Scenes;

/// <summary>Records each callback that the engine calls on its object.</summary>
internal sealed class Witness(List<string> heard) : Component
{
    protected override void OnCreated() => heard.Add($"created {Object}");

    protected override void OnEnabled() => heard.Add($"enabled {Object}");

    protected override void OnStarted() => heard.Add($"started {Object}");

    protected override void OnDisabled() => heard.Add($"disabled {Object}");

    protected override void OnDestroyed() => heard.Add($"destroyed {Object}");
}
