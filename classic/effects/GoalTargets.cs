namespace Gildbrook.Classic.Effects;

/// <summary>Where collected pieces fly, by goal code. The display puts its icons in.</summary>
public static class GoalTargets
{
    /// <summary>Without a display.</summary>
    private static readonly Vector2 _besideBoard = new(-4, 6);

    private static readonly AppState<Dictionary<string, SceneObject>> _icons = new(static () => []);

    /// <summary>The size that a piece has shrunk to when it arrives: the more goals, the smaller their icons.</summary>
    public static float EndScale => IngameDataStorage.Instance.goalBlocks.Count switch { 1 or 2 => 0.8f, 3 => 0.7f, 4 => 0.6f, _ => 1 };

    public static void Set(string goalCode, SceneObject icon) => _icons.Value[goalCode] = icon;

    /// <summary>In cells.</summary>
    public static Vector2 Find(string goalCode) =>
        _icons.Value.TryGetValue(goalCode, out SceneObject? icon) && !icon.IsMissing() ? BlockBoard.Instance.PlaceOf(icon) : _besideBoard;
}
