namespace Gildbrook.Game.Unused;

/// <summary>Keeps its object, which must be a root, when the scene changes.</summary>
public sealed class DoNotDestroyObjects : Component
{
    protected override void OnCreated() => Object.Keep();
}
