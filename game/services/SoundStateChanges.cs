using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Services;

/// <summary>Counts how often the player has switched sound or music.</summary>
public static class SoundStateChanges
{
    private const string Key = "sound_change_count";

    extension(UserStatisticInfo)
    {
        public static int GetSoundStateChangeCount() => App.Current.Preferences.GetInt(Key);

        public static void IncreaseSoundStateChangeCount() =>
            App.Current.Preferences.SetInt(Key, UserStatisticInfo.GetSoundStateChangeCount() + 1);
    }
}
