using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Framework;

/// <summary>A short piece of music that interrupts that of the scene. Other music that starts meanwhile replaces it.</summary>
public sealed class Jingle : Component, IFrameStep
{
    /// <summary>Length of the echo at the end of a jingle. Waiting for its end would leave the game silent.</summary>
    private const double EchoSeconds = 1;

    private readonly string _name;
    private readonly string _music;
    private readonly float _volume;

    private Jingle(string name, string music, float volume) => (_name, _music, _volume) = (name, music, volume);

    /// <param name="music">The music that follows the jingle.</param>
    /// <param name="volume">The volume of that music, 0 to 1.</param>
    public static void Play(string name, string music, float volume = 1)
    {
        App.Current.Sound.PlayMusic(name);
        SceneObject.Spawn("Jingle").Add(new Jingle(name, music, volume));
    }

    void IFrameStep.FrameStep(float seconds)
    {
        // The music of a scene that the player is leaving would end as soon as it has begun.
        if (App.Sound.MusicName == _name
            && (App.Sound.FindSecondsLeft(_name) > EchoSeconds || UILoadingBlocker.Instance.IsGoingHome))
            return;

        if (App.Sound.MusicName == _name)
            App.Sound.PlayMusic(_music, _volume);
        Object.Destroy();
    }
}
