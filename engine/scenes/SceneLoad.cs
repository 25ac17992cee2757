namespace Gildbrook.Engine.Scenes;

/// <summary>A scene that is being loaded. The old scene stays until <see cref="MayEnter"/> allows the switch.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name) => SceneName = name;

    public string SceneName { get; }

    /// <summary>The switch waits until this is true.</summary>
    public bool MayEnter { get; set; } = true;

    public bool IsDone { get; internal set; }
}
