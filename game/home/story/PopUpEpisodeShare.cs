using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home.Story;

/// <summary>Offers the player a picture of the room.</summary>
public sealed class PopUpEpisodeShare : DefaultPopup
{
    private const float PictureWidth = 800;

    private readonly WindowFrame _frame;
    private readonly Box _imgScreenShot = new("Room", size: (PictureWidth, PictureWidth * 9 / 16)) { new Mask() };
    private byte[] _picture = [];
    private int _episodeCode;

    private PopUpEpisodeShare()
    {
        _frame = new WindowFrame("Window", "", width: 1060, Close) { At = new Vector2(0, -40) };
        _frame.Content.Add(new Box("Paper", size: (PictureWidth + 36, (PictureWidth * 9 / 16) + 36))
        {
            new Image("panel_well"),
            _imgScreenShot,
        });
        _frame.Content.Add(new Box("Text", size: (880, 60)) { Theme.Message(LocalizationText.Show("Share_Text")) });
        _frame.Content.Add(new PlateButton("SaveCopy", Plate.Primary, LocalizationText.Show("Share_Button_Copy"), Share, width: 460));
    }

    public static SceneObject Build()
    {
        var popup = new PopUpEpisodeShare();
        return new Box("PopUpEpisodeShare") { popup._frame, popup };
    }

    /// <param name="picture">Picture of the current room as PNG. Without one, nothing is offered.</param>
    /// <param name="onEnd">Called in any case.</param>
    public static void Offer(byte[]? picture, Action? onEnd)
    {
        if (picture is null)
        {
            onEnd?.Invoke();
            return;
        }

        var popup = PopupManager.Instance.ShowPopup<PopUpEpisodeShare>(Build, showAfterActiveIsClosed: true);
        popup.SetPopupClosedAction(onEnd);
        popup._picture = picture;
        popup.SetData(DataManager.CurrentRooms.currentEpisodeData!);
    }

    private void SetData(EpisodeData room)
    {
        _episodeCode = room.EpisodeCode;
        _frame.Title.Text = LocalizationText.Show($"EP{_episodeCode}_Title");
        const float scale = PictureWidth / Screen.Width;
        _imgScreenShot.Add(new RoomPicture(room) { LocalScale = new Vector3(scale, scale, 1) });
    }

    private void Share()
    {
        try
        {
            App.Options.HandOverPicture($"gildbrook-{_episodeCode}.png", _picture);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.LogError("The copy can't be saved: {0}", exception.Message);
            PopupManager.Instance.ShowPopup(NoticePopup.BuildFailed);
            return;
        }

        Close();
        AppEventManager.AppEvent_EpisodeShare(_episodeCode);
    }
}
