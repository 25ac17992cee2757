using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>The small window with a picture, a few lines and a row of buttons that most notices share.</summary>
public sealed class MessageWindow : Box
{
    private const float PictureSize = 200;

    /// <param name="textTerm">Key of the text, or null when the caller sets the text itself.</param>
    public MessageWindow(string name, string titleTerm, string? textTerm, string picture, Action? close, params PlateButton[] buttons)
        : base(name)
    {
        var frame = new WindowFrame("Window", LocalizationText.Show(titleTerm), (1000, 680), close);
        Title = frame.Title;
        CloseButton = frame.CloseButton;
        Text = Theme.Body(textTerm is null ? "" : LocalizationText.Show(textTerm));
        Picture = new Image(picture) { KeepsShape = true };
        frame.Content.Add(new Box("Picture", at: (0, 10), size: (PictureSize, PictureSize), Anchor.Top, pivot: (0.5f, 1)) { Picture });
        frame.Content.Add(new Box("Text", at: (0, -20), size: (700, 130)) { Text });
        var row = new ButtonRow(gap: 24);
        foreach (PlateButton button in buttons)
            row.Add(button);
        frame.Content.Add(row);
        Add(frame);
    }

    public Label Title { get; }

    public Box? CloseButton { get; }

    public Image Picture { get; }

    public Label Text { get; }
}
