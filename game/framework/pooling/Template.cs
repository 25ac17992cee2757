namespace Gildbrook.Game.Framework.Pooling;

/// <summary>A named builder of object trees. Each copy is built separately.</summary>
public sealed class Template(string name, Func<SceneObject> build)
{
    public string Name { get; } = name;

    /// <summary>Builds a copy. It doesn't run until it is added to a scene.</summary>
    public SceneObject Build()
    {
        SceneObject copy = build();
        copy.Name = Name;
        return copy;
    }

    public SceneObject Copy(SceneObject parent) => parent.Add(Build());
}
