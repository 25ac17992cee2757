namespace Gildbrook.Classic.Effects;

/// <summary>Destinations of collected pieces, by goal code. The goals' display sets them.</summary>
public static class GoalTargets
{
    /// <summary>Destination when there is no display.</summary>
    private static readonly Vector2 _besideBoard = new(-4, 6);

    private static readonly AppState<Dictionary<string, SceneObject>> _icons = new(static () => []);

    /// <summary>Scale of a piece at its arrival. With more goals, their icons are smaller.</summary>
    public static float EndScale => IngameDataStorage.Instance.goalBlocks.Count switch { 1 or 2 => 0.8f, 3 => 0.7f, 4 => 0.6f, _ => 1 };

    public static void Set(string goalCode, SceneObject icon) => _icons.Value[goalCode] = icon;

    /// <summary>Returns a destination in cells.</summary>
    public static Vector2 Find(string goalCode) =>
        _icons.Value.TryGetValue(goalCode, out SceneObject? icon) && !icon.IsMissing() ? BlockBoard.Instance.PlaceOf(icon) : _besideBoard;
}
