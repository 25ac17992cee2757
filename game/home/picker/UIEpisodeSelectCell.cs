using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Home.Picker;

/// <summary>A room to choose: how it looks now, its name, and the way in.</summary>
public sealed class UIEpisodeSelectCell : Box
{
    private const float PictureWidth = 560;
    private const float PictureHeight = 420;

    private readonly PlateButton _enter;
    private readonly bool _isAbleToEnter;

    public UIEpisodeSelectCell(EpisodeData room, EpisodeProgressInfo progress, bool isAbleToEnter, Action select, Action enter)
        : base($"Room{progress.episodeCode}", size: (640, 840))
    {
        _isAbleToEnter = isAbleToEnter;
        string frame = !_isAbleToEnter ? "card_locked" : progress.IsThisEpisodeCleared() ? "card_done" : progress.episodeCode == DataManager.CurrentEpisodeCode ? "card_current" : "card_open";
        const float scale = PictureWidth / Screen.Width;
        Add(new Box("Picture", at: (0, 166), size: (PictureWidth, PictureHeight)) { new Mask(), new RoomPicture(room) { LocalScale = new Vector3(scale, scale, 1) } });
        // Its window lets the picture through, and its ornaments hang over it.
        Add(new Box("Frame", anchor: Anchor.Fill) { new Image(frame) });
        Add(new Button(select) { GivesWay = false });
        Add(new Box("Title", at: (0, -108), size: (500, 60)) { new Label(LocalizationText.GetText($"EP{progress.episodeCode}_Title") ?? LocalizationText.Show("Picker_Coming_Soon"), 44, Theme.Ink) { SmallestSize = Theme.SmallestSize } });
        Label text = Theme.Body(LocalizationText.GetText($"EP{progress.episodeCode}_Description") ?? "");
        text.Size = 28;
        text.SmallestSize = 20;
        Add(new Box("Text", at: (0, -182), size: (500, 84)) { text });
        _enter = new PlateButton("Enter", Plate.Primary, LocalizationText.Show(_isAbleToEnter ? "Picker_Button_Enter" : "Picker_Locked"), enter, at: (0, -295));
        Add(_enter);
        IsFocused = false;
    }

    /// <summary>Only the card in the middle can be entered.</summary>
    public bool IsFocused
    {
        set => _enter.Button.IsInteractable = value && _isAbleToEnter;
    }
}
