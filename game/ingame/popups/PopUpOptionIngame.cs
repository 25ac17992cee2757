using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Sound;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>The break in a level: sound, music and the way out.</summary>
public sealed class PopUpOptionIngame : PopUpForIngame
{
    private const float ToggleSize = 150;

    public static SceneObject Build()
    {
        var popup = new PopUpOptionIngame();
        var frame = new WindowFrame("Window", LocalizationText.Show("Ingame_Option_Title"), (920, 700), popup.Close);
        frame.Content.Add(MakeToggle("Sound", -160, "Option_Sound", "button_sound", SoundDesk.Effects));
        frame.Content.Add(MakeToggle("Music", 160, "Option_Music", "button_music", SoundDesk.Music));
        frame.Content.Add(new Box("Buttons", size: (0, 130), anchor: Anchor.FillBottom, pivot: (0.5f, 0))
        {
            new Row { Gap = 24 },
            new PlateButton("Exit", Plate.Red, LocalizationText.Show("Option_Button_Exit"), popup.GameExit, width: 320),
            new PlateButton("Resume", Plate.Primary, LocalizationText.Show("Ingame_Option_Resume"), popup.Close),
        });
        return new Box("IngameOptionPopUp") { frame, popup };
    }

    public override void OnPopupClosed()
    {
        GameState.Instance.CloseOptionPanel();
        base.OnPopupClosed();
    }

    private static Box MakeToggle(string name, float x, string term, string picture, string category)
    {
        SoundDesk sound = App.Current.Sound;
        bool isOn = sound.GetCategoryVolume(category) > 0;
        var toggle = new Toggle(isOn, isOn => Switch(category, isOn)) { OnPicture = picture + "_on", OffPicture = picture + "_off" };
        return new Box(name, at: (x, 80), size: (300, 240))
        {
            new Box("Toggle", at: (0, 30), size: (ToggleSize, ToggleSize)) { new Image(), toggle },
            new Box("Name", at: (0, -84), size: (300, 60)) { Theme.Body(LocalizationText.Show(term)) },
        };
    }

    private static void Switch(string category, bool isOn)
    {
        SoundDesk sound = App.Current.Sound;
        sound.SetCategoryVolume(category, isOn ? 1 : 0);
        if (category == SoundDesk.Music && isOn && !sound.IsPlaying(SoundNames.BGM_Ingame))
            sound.PlayMusic(SoundNames.BGM_Ingame);
    }

    private void GameExit()
    {
        PopupManager.Instance.ShowPopup(PopupLibrary.Instance!.IngameQuitPopUp!, showAfterActiveIsClosed: true);
        Close();
    }
}
