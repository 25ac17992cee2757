namespace Gildbrook.Engine.Scenes;

internal enum Life
{
    Alive,

    /// <summary>Asked to go; missing for everyone, its hooks still to come.</summary>
    Doomed,

    /// <summary>Its last hooks run; present for them.</summary>
    Leaving,
    Gone,
}

public static class Missing
{
    /// <summary>True for nothing and for what has been destroyed, although references to it remain.</summary>
    public static bool IsMissing([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this SceneObject? item) =>
        item is null || item.Life is Life.Doomed or Life.Gone;

    public static bool IsMissing([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this Component? item) =>
        item is null || item.Life is Life.Doomed or Life.Gone;
}
