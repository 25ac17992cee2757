using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>The music of a level, for either kind of board.</summary>
public static class LevelMusic
{
    private const float QuietVolume = 0.4f;

    public static void Play()
    {
        // Music that already plays would keep its low volume.
        App.Current.Sound.StopMusic();
        App.Current.Sound.PlayMusic(SoundNames.BGM_Ingame);
    }

    /// <summary>Plays a jingle for a window over the level. The level's music follows at a low volume.</summary>
    public static void PlayJingle(string name) => Jingle.Play(name, SoundNames.BGM_Ingame, QuietVolume);
}
