using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Home.Picker;

/// <summary>A button that opens a list of rooms. A badge announces a new one.</summary>
public sealed class UIButtonOpenEpisodeWidnow : Box
{
    private readonly Image _frame = new("panel_slot");
    private readonly Box _badge;

    public UIButtonOpenEpisodeWidnow(string name, string picture, string term, Action open, bool isNew)
        : base(name, size: (112, 118))
    {
        Add(_frame);
        _badge = new Box("New", at: (-12, -8), size: (62, 62), Anchor.TopRight, isShown: isNew)
        {
            new Image("badge_new") { TakesPointer = false },
        };
        Add(new Button(() =>
        {
            _badge.Hide();
            open();
        })
        { ClickSound = SoundNames.SFX_Click });
        Add(new Box("Picture", at: (0, 5), size: (77, 77)) { new Image(picture) { TakesPointer = false, KeepsShape = true } });
        Word = new Label(LocalizationText.Show(term), 25, outline: Theme.OnWood) { SmallestSize = 18 };
        Add(new Box("Word", at: (0, -4), size: (136, 40), Anchor.Bottom) { Word });
        Add(_badge);
    }

    public Label Word { get; }

    /// <summary>True while its list is open.</summary>
    public bool IsChosen
    {
        set
        {
            _frame.PictureName = value ? "panel_slot_on" : "panel_slot";
            if (value)
                HideBadge();
        }
    }

    public void HideBadge() => _badge.Hide();
}
