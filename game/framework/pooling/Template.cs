namespace Gildbrook.Game.Framework.Pooling;

/// <summary>A named builder: each copy is built anew.</summary>
public sealed class Template(string name, Func<SceneObject> build)
{
    public string Name { get; } = name;

    /// <summary>Nothing of the new tree runs before it enters a scene.</summary>
    public SceneObject Build()
    {
        SceneObject copy = build();
        copy.Name = Name;
        return copy;
    }

    public SceneObject Copy(SceneObject parent) => parent.Add(Build());
}
