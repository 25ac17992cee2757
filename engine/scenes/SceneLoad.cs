namespace Gildbrook.Engine.Scenes;

/// <summary>A scene on its way in. The old scene stays until the new one may enter.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name) => SceneName = name;

    public string SceneName { get; }

    /// <summary>The switch waits until this is set.</summary>
    public bool MayEnter { get; set; } = true;

    public bool IsDone { get; internal set; }
}
