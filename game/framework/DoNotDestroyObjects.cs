namespace Gildbrook.Game.Framework;

/// <summary>Keeps its object, which must be a root, across scene switches.</summary>
public sealed class DoNotDestroyObjects : Component
{
    protected override void OnCreated() => Object.Keep();
}
