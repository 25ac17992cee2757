namespace Gildbrook.Game.Framework.Widgets;

/// <summary>The teal board with the title of a window or screen. It widens for a long title.</summary>
public sealed class TitleBoard : Box
{
    /// <summary>Distance from the middle of the picture up to the middle of the board's face.</summary>
    private const float FaceHeight = 8;

    private const float BesideText = 140;

    public TitleBoard(string text, (float X, float Y) at, float width, Anchor? anchor = null, (float X, float Y)? pivot = null)
        : base("Title", at, size: (width, 136), anchor, pivot)
    {
        Text = Theme.Title(text);
        Add(new Widener(this));
        Add(new Image("panel_title"));
        Add(new Box("Text", at: (0, FaceHeight), size: (-BesideText, -50), Anchor.Fill) { Text });
    }

    public Label Text { get; }

    /// <summary>Max width of the board. Longer titles are shrunk.</summary>
    public float WidestSize { get; init; } = float.PositiveInfinity;

    /// <summary>Adapts the width when the board starts, since some windows get their title after they are built.</summary>
    private sealed class Widener(TitleBoard board) : Component
    {
        protected override void OnStarted()
        {
            board.Text.SmallestSize = 0;
            float needed = MathF.Ceiling(board.Text.TextSize.X) + BesideText;
            board.Text.SmallestSize = Theme.SmallestSize;
            board.Size = board.Size with { X = Math.Max(board.Size.X, Math.Min(needed, board.WidestSize)) };
        }
    }
}
