using Gildbrook.Engine;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Tests.Framework;

public sealed class JingleTests
{
    [Theory]
    [InlineData(false, SoundNames.BGM_Ingame)]
    [InlineData(true, SoundNames.BGM_PopUp_Level_Clear)]
    public void The_music_of_a_level_follows_its_jingle_unless_the_player_is_on_the_way_home(bool isLeaving, string music)
    {
        using var shipped = new ShippedApp();
        App app = shipped.App;
        Jingle.Play(SoundNames.BGM_PopUp_Level_Clear, SoundNames.BGM_Ingame);
        app.Until(() => app.Sound.FindSecondsLeft(SoundNames.BGM_PopUp_Level_Clear) < 1.1);
        if (isLeaving)
            UILoadingBlocker.Instance.ShowWayHome(static () => { });
        app.Run(0.2);
        Assert.Equal(music, app.Sound.MusicName);
    }

    [Fact]
    public void Music_that_has_replaced_a_jingle_plays_on()
    {
        using var shipped = new ShippedApp();
        Jingle.Play(SoundNames.BGM_Room_Finished, SoundNames.BGM_Title);
        shipped.App.Sound.PlayMusic(SoundNames.BGM_New_Story);
        shipped.Run(1);
        Assert.Equal(SoundNames.BGM_New_Story, shipped.App.Sound.MusicName);
    }
}
