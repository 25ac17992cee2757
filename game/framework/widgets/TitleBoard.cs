namespace Gildbrook.Game.Framework.Widgets;

/// <summary>The teal board with the name of a window or screen.</summary>
public sealed class TitleBoard : Box
{
    /// <summary>The board's face lies this much above the middle of its picture.</summary>
    private const float FaceHeight = 8;

    public TitleBoard(string text, (float X, float Y) at, float width, Anchor? anchor = null, (float X, float Y)? pivot = null)
        : base("Title", at, size: (width, 136), anchor, pivot)
    {
        Text = Theme.Title(text);
        Add(new Image("panel_title"));
        Add(new Box("Text", at: (0, FaceHeight), size: (-140, -50), Anchor.Fill) { Text });
    }

    public Label Text { get; }
}
