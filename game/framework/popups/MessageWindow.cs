using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>The small window with a picture, a few lines and a row of buttons that most notices share.</summary>
public sealed class MessageWindow : Box
{
    private const float IconSize = 200;
    private const float TextHeight = 120;

    /// <summary>Height of the window without its picture.</summary>
    private const float OtherHeight = 500;

    /// <param name="textTerm">Key of the text, or null when the caller sets the text itself.</param>
    /// <param name="picture">
    /// A <see cref="WindowStage"/> or the result of <see cref="MakeIcon"/>. It determines the height of the window.
    /// </param>
    public MessageWindow(string name, string titleTerm, string? textTerm, Box picture, Action? close, params PlateButton[] buttons)
        : base(name)
    {
        var frame = new WindowFrame("Window", LocalizationText.Show(titleTerm), (1000, OtherHeight + picture.Size.Y), close);
        Title = frame.Title;
        CloseButton = frame.CloseButton;
        Text = Theme.Message(textTerm is null ? "" : LocalizationText.Show(textTerm));
        frame.Content.Add(picture);
        frame.Content.Add(new Box("Text", at: (0, PlateButton.Height + 12), size: (800, TextHeight), Anchor.Bottom, pivot: (0.5f, 0))
        {
            Text,
        });
        var row = new ButtonRow(gap: 24);
        foreach (PlateButton button in buttons)
            row.Add(button);
        frame.Content.Add(row);
        Add(frame);
    }

    public Label Title { get; }

    public Box? CloseButton { get; }

    public Label Text { get; }

    public static Box MakeIcon(string picture) => new("Picture", at: (0, 6), size: (IconSize, IconSize), Anchor.Top, pivot: (0.5f, 1))
    {
        new Image(picture) { KeepsShape = true },
    };
}
