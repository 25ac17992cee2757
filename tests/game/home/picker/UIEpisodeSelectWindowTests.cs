using System.Numerics;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Rules;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Data;
using Gildbrook.Game.Home.Picker;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Home.Picker;

public sealed class UIEpisodeSelectWindowTests : IDisposable
{
    private readonly ServedGame _game = new();

    /// <summary>The window's title, its two tabs and the visible cards. A star marks the card that can be entered.</summary>
    private IEnumerable<string> Shown
    {
        get
        {
            UICoverFlowView cards = _game.App.Scenes.Find<UICoverFlowView>()!;
            SceneObject window = cards.Object.Parent!;
            return cards.Cells.OrderBy(static card => card.Key).Select(static card => card.Value).Where(static card => card.IsShown)
                .Select(Describe)
                .Prepend(string.Join(' ', new[] { "CareerRooms", "EventRooms" }.Select(tab => PictureOf(window.Find(tab)!))))
                .Prepend(TextOf(window.Children.First(static child => child.Name == "Title")));
        }
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Each_room_is_shown_with_its_name_its_picture_and_the_time_until_it_opens()
    {
        _game.LogIn();
        _game.SkipFirstSteps();
        _game.StartInLobby();
        DataManager.EpisodeProgress.lastEpisodeCode = 10012;
        DataManager.MyInfo.current_game_level = DataManager.UserInfo.periodEpisodeInfo.unlockLevel;
        PeriodEpisodeSystem.InitPeriodeEpisodeSystem(3600);
        SetThumbnailVersions(5, 3);

        Assert.True(HasBadge("Event"));
        _game.App.Click("Event", seconds: 1);
        Assert.Equal(
            [
                "Event",
                "panel_slot panel_slot_on",
                "The Winter Fair Café, Go in, card_open, Img_episode_20011.png *",
                "The Moonlight Puppet Theatre, In 9 days, card_locked, Img_episode_20012.png",
            ],
            Shown);
        Assert.Contains("EpisodeTexture/3/Img_episode_20011.png", _game.DownloadedFiles);
        Assert.Equal((true, false), (UILobbyMain.Instance!.IsAway, HasBadge("Event")));

        EpisodeProgressInfo furnished = DataManager.EpisodeProgress.Rooms[0];
        for (int slot = 0; slot < furnished.selectedSlotItems.Count; slot++)
            furnished.UpdateSlotItem(slot, slot % 3);
        _game.App.Click("CareerRooms", seconds: 1);
        Assert.Equal(
            [
                "Rooms",
                "panel_slot_on panel_slot",
                "The Gildbrook Living Room, Go in, card_current",
                "The Gildbrook Kitchen, Go in, card_open *",
                "The Bedroom Under the Roof, Locked, card_locked, Img_episode_10013.jpg",
                "The Gildbrook Garden, Locked, card_locked, Img_episode_10021.jpg",
            ],
            Shown);

        // The first card shows the player's furniture, from the back of the room to the front.
        Assert.Equal(
            "10011_room 10011011_img 10011033_img 10011082_img 10011041_img 10011052_img 10011071_img 10011063_img 10011101_img 10011093_img",
            string.Join(' ', _game.App.Scenes.Find<UICoverFlowView>()!.Cells[0].Find("Room picture")!.Children.Select(PictureOf)));

        // A short swipe leads to the room before.
        _game.App.Press(new Vector2(960, 500));
        _game.App.MovePointer(new Vector2(1060, 500));
        _game.App.Release(new Vector2(1060, 500));
        _game.Run(1);
        Assert.Equal("The Gildbrook Living Room, Go in, card_current *", Shown.ElementAt(2));

        // A newer version that can't be downloaded changes no picture, and the pictures of both sets stay.
        _game.Alter = static (_, _) => [];
        SetThumbnailVersions(7, 6);
        _game.App.Click("EventRooms", seconds: 1);
        Assert.EndsWith("Img_episode_20011.png *", Shown.ElementAt(2), StringComparison.Ordinal);
        _game.App.Click("CloseRooms", seconds: 1);
        Assert.False(UILobbyMain.Instance.IsAway);
        Assert.Empty(_game.Errors);
    }

    private static void SetThumbnailVersions(int first, int second)
    {
        GameOptionInfo.DispatchOption(new OptionInfo { oid = OptionNumber.ThumbnailVersion, option_value = $"{first}" });
        GameOptionInfo.DispatchOption(new OptionInfo { oid = OptionNumber.IntegratedThumbnailVersion, option_value = $"{second}" });
    }

    private bool HasBadge(string button) =>
        _game.App.Scenes.FindAll<Button>().Single(found => found.Object.Name == button).Object.Find("New")!.IsShown;

    private static string Describe(Box card)
    {
        string picture = card.Find("Thumbnail")?.GetAll<Image>().Last() is { } image ? $", {image.PictureName}" : "";
        string star = card.Find("Enter")!.Get<Fade>()!.TakesPointer ? " *" : "";
        return $"{TextOf(card.Find("Title")!)}, {TextOf(card.Find("Enter")!)}, {PictureOf(card.Find("Frame")!)}{picture}{star}";
    }

    private static string PictureOf(SceneObject box) => box.Get<Image>()!.PictureName;

    private static string TextOf(SceneObject box) =>
        box.Get<Label>()?.Text ?? string.Concat(box.Children.Select(TextOf));
}
