namespace Gildbrook.Game.Framework.Popups;

/// <summary>Builds a popup's objects anew for each copy; the root carries a <see cref="PopupBase"/>.</summary>
public sealed class PopupTemplate(string name, Func<SceneObject> build)
{
    public string Name { get; } = name;

    public SceneObject Copy(SceneObject parent)
    {
        SceneObject copy = build();
        copy.Name = Name;
        return parent.Add(copy);
    }
}
