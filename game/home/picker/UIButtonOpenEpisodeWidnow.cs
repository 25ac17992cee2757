using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Home.Picker;

/// <summary>One way to other rooms. A badge tells of a room that has not been seen yet.</summary>
public sealed class UIButtonOpenEpisodeWidnow : Box
{
    private readonly Box _badge;

    public UIButtonOpenEpisodeWidnow(string name, string picture, string term, Action open, bool isNew)
        : base(name, size: (140, 148))
    {
        Add(new Image("panel_slot"));
        _badge = new Box("New", at: (-14, -10), size: (76, 76), Anchor.TopRight, isShown: isNew) { new Image("badge_new") { TakesPointer = false } };
        Add(new Button(() =>
        {
            _badge.Hide();
            open();
        })
        { ClickSound = SoundNames.SFX_Click });
        Add(new Box("Picture", at: (0, 6), size: (96, 96)) { new Image(picture) { TakesPointer = false, KeepsShape = true } });
        Word = new Label(LocalizationText.Show(term), 30, outline: Theme.OnWood) { SmallestSize = 20 };
        Add(new Box("Word", at: (0, -2), size: (160, 44), Anchor.Bottom) { Word });
        Add(_badge);
    }

    public Label Word { get; }

    public void HideBadge() => _badge.Hide();
}
