using System.Numerics;
using System.Text;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Tests.Drawing;

/// <summary>
/// Records everything that an app draws, so that a test sees all of an animation at once. Its pictures are 10 units high, and
/// as many units wide for each letter of their name.
/// </summary>
internal sealed class Film : IPictureSource
{
    private readonly List<Picture> _pictures = [];
    private readonly StringBuilder _text = new();
    private readonly DrawList _list = new();

    public Picture Find(string name)
    {
        Picture? picture = _pictures.Find(picture => picture.Name == name);
        if (picture is null)
            _pictures.Add(picture = new Picture(_pictures.Count, name, new Vector2(10 * name.Length, 10)));
        return picture;
    }

    /// <summary>Adds a line for each visible picture from back to front, such as "leaf 10,20 40x10 90°", below the given one.</summary>
    public void Shoot(App app, string title)
    {
        _text.AppendLine(title);
        app.Screen.Draw(_list);
        foreach (ref readonly Quad quad in _list.Quads)
            _text.AppendLine($"  {_pictures[quad.Picture].Name} {quad.Describe()}");
    }

    /// <summary>Returns the film since the last call.</summary>
    public string Develop()
    {
        string text = _text.ToString().TrimEnd().ReplaceLineEndings("\n");
        _text.Clear();
        return text;
    }
}
