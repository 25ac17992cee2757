using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;
using Gildbrook.Engine.Sound;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Services;

/// <summary>
/// The switches for sound and music. A change applies at once and is saved. They need the name of the current music to
/// restart it.
/// </summary>
public sealed class SoundSwitches : Box
{
    private const float RowHeight = 114;

    private readonly string _music;
    private readonly string _place;
    private readonly Switch _sfx;
    private readonly Switch _bgm;

    /// <param name="place">Name of the screen, used in analytics events.</param>
    public SoundSwitches(string music, string place, float width)
        : base("Sound switches", size: (width, (2 * RowHeight) + 12))
    {
        (_music, _place) = (music, place);
        _sfx = new Switch("Option_Sound", "button_sound_on", "button_sound_off", SetSFX, TellChange, width);
        _bgm = new Switch("Option_Music", "button_music_on", "button_music_off", SetBGM, TellChange, width);
        Add(new Column { Gap = 12 });
        Add(_sfx);
        Add(_bgm);
    }

    private static LocalGameOption Options => DataManager.LocalOption;

    /// <summary>Shows and applies the stored options. Both count as a change.</summary>
    public void ShowOptions()
    {
        _sfx.Set(Options.Option_SFX);
        _bgm.Set(Options.Option_BGM);
    }

    private void TellChange() => AppEventManager.AppEvent_SESSION_SOUND_CHECK(_place, UserStatisticInfo.GetSoundStateChangeCount());

    private void SetSFX(bool isOn)
    {
        Options.Option_SFX = isOn;
        App.Sound.SetCategoryVolume(SoundDesk.Effects, isOn ? 1 : 0);
    }

    private void SetBGM(bool isOn)
    {
        Options.Option_BGM = isOn;
        App.Sound.SetCategoryVolume(SoundDesk.Music, isOn ? 1 : 0);
        if (isOn)
            App.Sound.PlayMusic(_music);
        else
            App.Sound.StopAll();
    }

    private sealed class Switch : Box
    {
        private readonly string _onPicture;
        private readonly string _offPicture;
        private readonly Action<bool> _apply;
        private readonly Image _icon;
        private readonly Toggle _toggle;

        public Switch(string term, string onPicture, string offPicture, Action<bool> apply, Action onToggled, float width)
            : base(term, size: (width, RowHeight))
        {
            (_onPicture, _offPicture, _apply) = (onPicture, offPicture, apply);
            _icon = new Image(onPicture);
            _toggle = new Toggle(isOn: true, isOn =>
            {
                Set(isOn);
                onToggled();
            })
            { OnPicture = "toggle_on", OffPicture = "toggle_off", ClickSound = SoundNames.SFX_Click };
            Add(new Image("panel_row"));
            Add(new Box("Icon", at: (74, 4), size: (92, 92), Anchor.Left) { _icon });
            Add(new Box("Text", at: (-8, 4), size: (-340, -30), Anchor.Fill) { Theme.Row(LocalizationText.Show(term)) });
            Add(new Box("Switch", at: (-106, 4), anchor: Anchor.Right) { new Image("toggle_on"), _toggle });
        }

        public void Set(bool isOn)
        {
            _toggle.SetQuietly(isOn);
            _icon.PictureName = isOn ? _onPicture : _offPicture;
            _apply(isOn);
            UserStatisticInfo.IncreaseSoundStateChangeCount();
        }
    }
}
