using System.Numerics;
using Gildbrook.Contract.Rules;
using Gildbrook.Engine;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Login;

public sealed class FirstStartTests : IDisposable
{
    private readonly ServedGame _game = new();

    private App App => _game.App;

    /// <summary>Names of the buttons that the player can see.</summary>
    private string Buttons => string.Join(' ', App.Scenes.FindAll<Button>()
        .Where(static button => button.IsRunning && button.IsInteractable)
        .Select(static button => button.Object.Name));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Film_and_age_question_come_once_and_the_options_and_the_login_follow_the_account()
    {
        // Half of all computers show the film.
        App.Preferences.SetText("installation_id", "bb");
        Start();
        _game.Run(1);
        List<string> seen = [Buttons];
        App.Click(new Vector2(300, 300));
        _game.Run(1);
        App.Keys.Type('3');
        App.Click("Accept", seconds: 3);
        seen.Add(Buttons);
        Assert.Equal(["title_bg", "title_cloud", "title_flake", "title_plate", "title_winter", "title_winter_logo"], _game.Senses.Look(App, "title_"));
        _game.PressBack();
        seen.Add(Buttons);
        App.Click("LogIn");
        App.Click("Cancel", seconds: 1);
        seen.Add(Buttons);
        _game.PressBack();
        App.Click("Login");
        App.Click("Wilma", seconds: 1);
        seen.Add(Buttons);

        _game.Restart();
        _game.Switches.Delay = TimeSpan.FromSeconds(3);
        Start();
        _game.Run(0.5);
        Assert.True(App.Sound.IsPlaying(SoundNames.SFX_LoginScene));
        _game.Run(2.3);
        Assert.True(UILoadingBlocker.Instance.IsBlocking);
        _game.Run(1);
        Assert.False(UILoadingBlocker.Instance.IsBlocking);
        Assert.Equal(SoundNames.BGM_Title, App.Sound.MusicName);
        seen.Add(Buttons);
        _game.PressBack();
        seen.Add(Buttons);
        _game.Switches.Delay = TimeSpan.Zero;
        App.Click("LogOut", seconds: 1);
        seen.Add(Buttons);
        _game.Run(2);
        seen.Add(Buttons);
        _game.Switches.Delay = TimeSpan.FromSeconds(3);
        App.Click("Start", seconds: 1);
        Assert.True(UILoadingBlocker.Instance.IsBlocking);

        Assert.Equal(
            [
                "Curtain Privacy Terms",
                "Start Login",
                "Start Login Switch Switch Help LogIn Exit Close",
                "Start Login Switch Switch Help LogIn Exit Close",
                "Start",
                "Start",
                "Start Switch Switch Help LogOut Exit Close",
                "",
                "Start Login",
            ],
            seen);
        Assert.Empty(_game.Errors);
    }

    private void Start()
    {
        GameOptionInfo.InitGameOption([new OptionInfo { oid = OptionNumber.HasAgeGate, option_value = "1" }]);
        GameScenes.Start();
    }
}
