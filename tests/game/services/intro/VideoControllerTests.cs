using System.Numerics;
using Gildbrook.Engine;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services;
using Gildbrook.Game.Services.Intro;

namespace Gildbrook.Game.Tests.Services.Intro;

public sealed class VideoControllerTests
{
    private const double FilmSeconds = 13.5;

    [Fact]
    public void The_intro_plays_once_and_the_title_always_gets_its_buttons()
    {
        using var app = new App(new AppOptions { NewInstallationId = static () => "bb" });
        HashSet<string> seen = [];
        HashSet<string> heard = [];
        Dictionary<string, Vector3> firstPlaces = [];
        Dictionary<string, Vector3> lastPlaces = [];
        Assert.InRange(SecondsUntilButtons(app, Watch), 5, FilmSeconds);
        Assert.Equal(
            ["character_rosalind_thinking", "character_barnaby_sad", "character_rosalind_happy", "character_barnaby_proud"],
            seen.Where(static picture => picture.StartsWith("character", StringComparison.Ordinal)));
        // A new window replaces the broken one.
        Assert.Superset(new HashSet<string> { "title_winter", "10011040_img", "10011041_img", "title_plate" }, seen);
        Assert.Equal([SoundNames.SFX_HOSTS_ENTER, SoundNames.SFX_Slot_Drop], heard);
        Assert.Equal(9, lastPlaces.Count);
        Assert.Equal(firstPlaces, lastPlaces);
        Assert.Equal(0, SecondsUntilButtons(app));

        void Watch()
        {
            if (app.Scenes.FindAll<Image>().Any(static image => image.Object.Name == "Curtain" && image.Tint.Alpha > 0.5f))
                return;

            foreach (SceneObject piece in app.Scenes.FindAll<Image>().Select(static image => image.Object).Where(IsPiece))
            {
                firstPlaces.TryAdd(piece.Name, piece.LocalPosition);
                lastPlaces[piece.Name] = piece.LocalPosition;
            }

            string[] shot = [.. app.Scenes.FindAll<Image>().Where(static image => image.IsRunning).Select(static image => image.PictureName)];
            Assert.NotEqual(shot.Contains("title_bg"), shot.Contains("10011_room"));
            seen.UnionWith(shot);
            heard.UnionWith(((string[])[SoundNames.SFX_HOSTS_ENTER, SoundNames.SFX_Slot_Drop]).Where(app.Sound.IsPlaying));
        }

        static bool IsPiece(SceneObject image) => image.Name.EndsWith("_img", StringComparison.Ordinal);
    }

    [Fact]
    public void A_click_ends_the_intro()
    {
        using var app = new App(new AppOptions { NewInstallationId = static () => "bb" });
        Assert.InRange(SecondsUntilButtons(app, () => app.Scenes.Find<Button>()?.Click()), 1, 1.1);
        Assert.Equal(0, app.Log.ErrorCount);
    }

    [Fact]
    public void The_back_key_ends_the_intro_although_a_popup_below_ignores_it()
    {
        using var app = new App(new AppOptions { NewInstallationId = static () => "bb" });
        app.Scenes.Add(PopupCanvas.Make());
        BackButtonHandler.Instance.StartBackButtonEvent(static () => { });
        PopupManager.Instance.ShowPopup(ForceUpdatePopup.Build);
        Assert.InRange(SecondsUntilButtons(app, () => app.Keys.Add(KeyCommand.Back)), 1, 1.1);
        Assert.IsType<ForceUpdatePopup>(PopupManager.Instance.GetActivePopup());
    }

    /// <summary>Returns the seconds from the start until the buttons appear.</summary>
    /// <param name="skip">Repeated in each frame after the first second.</param>
    private static double SecondsUntilButtons(App app, Action? skip = null)
    {
        var controller = new VideoController();
        app.Scenes.Add(new SceneObject("Video") { controller });
        bool isShown = false;
        controller.SetCompleteAction(() => isShown = true);
        double passed = 0;
        for (; !isShown && passed < 60; passed += 0.02)
        {
            app.Advance(0.02);
            if (passed >= 1)
                skip?.Invoke();
        }

        return passed;
    }
}
