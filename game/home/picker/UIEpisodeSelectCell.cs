using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Delivery;
using Gildbrook.Game.Data.Rooms;
using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Game.Home.Picker;

/// <summary>
/// A card for a room, with its current state, its name and a button to enter it. A room that is not available yet is
/// downloaded first.
/// </summary>
public sealed class UIEpisodeSelectCell : Box
{
    private const float PictureWidth = 560;
    private const float PictureHeight = 420;

    private readonly EpisodeProgressInfo _progress;
    private readonly Label _title = new("", 44, Theme.Ink) { SmallestSize = Theme.SmallestSize };
    private readonly Label _text = Theme.Body("");
    private readonly PlateButton _enter;

    /// <summary>Disables the button on cards at the sides. Clicking them moves them to the middle.</summary>
    private readonly Fade _enterReach = new();
    private readonly bool _isAbleToEnter;
    private readonly Slider _download;
    private readonly Label _share = new("", 32, outline: Theme.OnWood);
    private readonly Box _progressBar;
    private bool _isDownloading;

    public UIEpisodeSelectCell(EpisodeProgressInfo progress, bool isAbleToEnter, Action select, Action enter)
        : base($"Room{progress.episodeCode}", size: (640, 840))
    {
        _progress = progress;
        _isAbleToEnter = isAbleToEnter;
        string openFrame = progress.episodeCode == DataManager.CurrentEpisodeCode ? "card_current" : "card_open";
        string frame = progress.IsThisEpisodeCleared() ? "card_done" : _isAbleToEnter ? openFrame : "card_locked";
        Add(new Box("Picture", at: (0, 166), size: (PictureWidth, PictureHeight)) { new Mask(), MakePicture() });
        // Drawn above the picture, which is visible through the frame's opening.
        Add(new Box("Frame", anchor: Anchor.Fill) { new Image(frame) });
        Add(new Button(select) { GivesWay = false, TakesQuickClicks = true });
        Add(new Box("Title", at: (0, -108), size: (500, 60)) { _title });
        _text.Size = 28;
        _text.SmallestSize = 20;
        Add(new Box("Text", at: (0, -182), size: (500, 84)) { _text });
        var fill = new Image("bar_fill") { TakesPointer = false };
        _download = new Slider(fill) { IsInteractable = false };
        Add(_progressBar = new Box("Download", at: (0, 0), size: (480, 56), isShown: false)
        {
            new Image("bar_track") { TakesPointer = false },
            new Box("Fill", at: (0, 1), size: (-22, -24), Anchor.Fill) { fill },
            _download,
            new Box("Share", anchor: Anchor.Fill) { _share },
        });
        _enter = new PlateButton("Enter", Plate.Primary, DescribeWayIn(), enter, at: (0, -295));
        _enter.Button.IsInteractable = _isAbleToEnter;
        _enter.Add(_enterReach);
        Add(_enter);
        IsFocused = false;
        RoomBook.ReadTexts(progress.episodeCode);
        DownloadLanguageText.CheckAndUpdateEpisodeText(progress.episodeCode, _ => ShowTexts());
        ShowTexts();
    }

    /// <summary>Only the middle card can be entered.</summary>
    public bool IsFocused
    {
        set => _enterReach.TakesPointer = value;
    }

    /// <summary>Downloads the room and shows the progress on the card.</summary>
    /// <param name="onArrived">Called when the room can be entered.</param>
    /// <param name="onFailed">Called when the download has failed.</param>
    public void Download(Action onArrived, Action onFailed)
    {
        if (_isDownloading)
            return;

        _isDownloading = true;
        ShowProgress(0);
        EpisodeAssetManager.StartDownloadEpisodeData(_progress.episodeCode, ShowProgress, bundle =>
        {
            _isDownloading = false;
            if (this.IsMissing())
                return;

            if (RoomBook.Find(_progress.episodeCode) is not null)
            {
                _progressBar.IsShown = false;
                onArrived();
                return;
            }

            // A damaged room can only be repaired on the server. A failed download may succeed next time.
            _progressBar.IsShown = bundle is not null || GlobalFunctions.IsOffline;
            _download.Value = 1;
            _share.Text = LocalizationText.Show(bundle is null ? "Picker_Offline" : "Picker_Coming_Soon");
            if (bundle is null)
                onFailed();
        });
    }

    private string DescribeWayIn() => PeriodEpisodeSystem.FindDaysUntil(_progress.episodeCode) switch
    {
        _ when _isAbleToEnter => LocalizationText.Show("Picker_Button_Enter"),
        1 => LocalizationText.Show("Picker_Opens_Tomorrow"),
        { } days => LocalizationText.Show("Picker_Opens", days),
        null => LocalizationText.Show("Picker_Locked"),
    };

    /// <summary>
    /// Returns the picture of the card. For open rooms, it shows the player's furniture, for others an example.
    /// </summary>
    private Box MakePicture()
    {
        if ((_isAbleToEnter || _progress.GetPlacedSlotCount() > 0) && EpisodeAssetManager.FindRoom(_progress.episodeCode) is { } room)
        {
            const float scale = PictureWidth / Screen.Width;
            room.UpdateProgressData(_progress.selectedSlotItems);
            return new RoomPicture(room) { LocalScale = new Vector3(scale, scale, 1) };
        }

        var thumbnail = new DownloadTexture("EpisodeTexture", GlobalFunctions.GetThumbnailVersion(_progress.episodeCode))
        {
            OtherVersions = [GameOptionInfo.Episode_thumb_ver, GameOptionInfo.Intergrated_Episode_thumb_ver],
        };
        var picture = new Box("Thumbnail", size: (PictureWidth, PictureHeight))
        {
            new Image("blueprint") { TakesPointer = false },
            thumbnail,
        };
        thumbnail.SetImage(GlobalFunctions.GetEpisodeImageURI(_progress.episodeCode));
        return picture;
    }

    private void ShowTexts()
    {
        if (this.IsMissing())
            return;

        _title.Text = LocalizationText.GetText($"EP{_progress.episodeCode}_Title") ?? LocalizationText.Show("Picker_Coming_Soon");
        _text.Text = LocalizationText.GetText($"EP{_progress.episodeCode}_Description") ?? "";
    }

    private void ShowProgress(float share)
    {
        if (this.IsMissing())
            return;

        _progressBar.IsShown = true;
        _download.Value = share;
        _share.Text = LocalizationText.Show("Picker_Progress", (int)(share * 100));
    }
}
