namespace Gildbrook.Engine.Scenes;

internal enum Life
{
    Alive,

    /// <summary>Destroy was called. The object already counts as missing, but its OnDestroyed hooks have not run yet.</summary>
    DestroyRequested,

    /// <summary>The OnDestroyed hooks are running. During them, the object doesn't count as missing.</summary>
    Destroying,
    Destroyed,
}

public static class Missing
{
    /// <summary>True for null and for anything destroyed, even while references to it remain.</summary>
    public static bool IsMissing([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this SceneObject? item) =>
        item is null || item.Life is Life.DestroyRequested or Life.Destroyed;

    public static bool IsMissing([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this Component? item) =>
        item is null || item.Life is Life.DestroyRequested or Life.Destroyed;
}
