namespace Gildbrook.Game.Framework;

/// <summary>A short piece of music that interrupts that of the scene. Other music that starts meanwhile replaces it.</summary>
public sealed class Jingle : Component, IFrameStep
{
    private readonly string _name;
    private readonly string _music;
    private readonly float _volume;

    private Jingle(string name, string music, float volume) => (_name, _music, _volume) = (name, music, volume);

    /// <param name="music">The music that starts when the jingle has ended.</param>
    /// <param name="volume">The volume of that music, 0 to 1.</param>
    public static void Play(string name, string music, float volume = 1)
    {
        App.Current.Sound.PlayMusic(name);
        SceneObject.Spawn("Jingle").Add(new Jingle(name, music, volume));
    }

    void IFrameStep.FrameStep(float seconds)
    {
        if (App.Sound.MusicName == _name && App.Sound.IsPlaying(_name))
            return;

        if (App.Sound.MusicName == _name)
            App.Sound.PlayMusic(_music, _volume);
        Object.Destroy();
    }
}
