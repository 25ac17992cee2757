namespace Gildbrook.Engine.Sound;

/// <summary>Properties of a sound. The length is in seconds.</summary>
public sealed record SoundFacts(
    string Name,
    float Length,
    float Volume = 1,
    string Category = SoundDesk.Effects,
    bool Loops = false);

/// <summary>The sound device. A voice is identified by a number that the device assigns.</summary>
public interface ISpeaker
{
    /// <summary>Returns null for an unknown name.</summary>
    SoundFacts? Find(string name);

    int Start(SoundFacts sound, float volume, bool loops);

    void SetVolume(int voice, float volume);

    void Stop(int voice);
}

/// <summary>Plays nothing and accepts every name.</summary>
public sealed class SilentSpeaker : ISpeaker
{
    private readonly Dictionary<string, SoundFacts> _known = [];

    public SoundFacts? Find(string name)
    {
        if (!_known.TryGetValue(name, out SoundFacts? sound))
            _known.Add(name, sound = new SoundFacts(name, 1));
        return sound;
    }

    public int Start(SoundFacts sound, float volume, bool loops) => 0;

    public void SetVolume(int voice, float volume)
    {
    }

    public void Stop(int voice)
    {
    }
}
