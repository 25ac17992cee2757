using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>The music of a level, for either kind of board.</summary>
public static class LevelMusic
{
    private const float QuietVolume = 0.4f;

    public static void Play()
    {
        // Quiet music would stay quiet.
        App.Current.Sound.StopMusic();
        App.Current.Sound.PlayMusic(SoundNames.BGM_Ingame);
    }

    /// <summary>For a window over the level. While it stays open, the level's music comes back quietly.</summary>
    public static void PlayJingle(string name) => Jingle.Play(name, SoundNames.BGM_Ingame, QuietVolume);
}
