namespace Gildbrook.Game.Framework.Widgets;

/// <summary>The wooden frame of popups: title board, paper and, if needed, a close button.</summary>
public sealed class WindowFrame : Box
{
    private const float CloseX = -42;
    private const float CloseY = -48;
    private const float TitleRise = 46;
    private const float TitleWidth = 520;

    /// <summary>Space beside the title for the close button.</summary>
    private const float BesideTitle = 120;

    public WindowFrame(string name, string title, (float Width, float Height) size, Action? close = null)
        : base(name, size: size)
    {
        Board = new TitleBoard(
            title,
            at: (0, TitleRise),
            TitleWidth,
            Anchor.Top,
            pivot: (0.5f, 1))
        { WidestSize = size.Width - (2 * BesideTitle) };
        Add(new Image("panel_wood"));
        Content = new Box("Content", at: (0, -15), size: (-168, -210), Anchor.Fill);
        Add(Content);
        Add(Board);
        if (close is null)
            return;

        CloseButton = new Box("Close", at: (CloseX, CloseY), anchor: Anchor.TopRight) { new Image("button_close"), new Button(close) };
        Add(CloseButton);
    }

    public TitleBoard Board { get; }

    public Label Title => Board.Text;

    public Box? CloseButton { get; }

    /// <summary>The free part of the paper, for the content of the window.</summary>
    public Box Content { get; }
}
