using Gildbrook.Contract.Player;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Sound;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.Popups;
using Gildbrook.Game.Services;

namespace Gildbrook.Game.Tests.Lobby.Popups;

public sealed class OptionPopupTests : IDisposable
{
    private readonly ShippedApp _shipped = new();

    public OptionPopupTests() => _shipped.App.Scenes.Add(PopupCanvas.Make());

    public void Dispose() => _shipped.Dispose();

    [Fact]
    public void Sound_and_music_follow_their_switches_and_stay_as_they_were_when_the_popup_opens_again()
    {
        SoundDesk sound = _shipped.App.Sound;
        PopupBase popup = Open();
        Assert.Equal(SoundNames.BGM_Title, sound.MusicName);
        Assert.Equal(2, UserStatisticInfo.GetSoundStateChangeCount());

        foreach (Toggle toggle in popup.Object.GetAll<Toggle>())
            toggle.Click();
        Assert.Equal((0, 0, ""), (sound.GetCategoryVolume(SoundDesk.Effects), sound.GetCategoryVolume(SoundDesk.Music), sound.MusicName));
        popup.Close();
        _shipped.Run(1);

        popup = Open();
        Assert.All(popup.Object.GetAll<Toggle>(), static toggle => Assert.False(toggle.IsOn));
        Assert.False(DataManager.LocalOption.Option_BGM);
        Assert.Equal("", sound.MusicName);
        Assert.Equal(6, UserStatisticInfo.GetSoundStateChangeCount());
        Assert.Empty(_shipped.Errors);
    }

    private PopupBase Open()
    {
        PopupBase popup = PopupManager.Instance.ShowPopup(OptionPopup.Build);
        _shipped.Run(1);
        return popup;
    }
}
