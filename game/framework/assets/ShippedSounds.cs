using Gildbrook.Contract.Assets;
using Gildbrook.Engine.Sound;

namespace Gildbrook.Game.Framework.Assets;

/// <summary>The properties of the shipped sounds, for apps without a sound device.</summary>
public sealed class ShippedSounds(AssetIndex index) : ISpeaker
{
    private readonly Dictionary<string, SoundFacts> _sounds = index.Sounds.ToDictionary(
        static sound => sound.Name,
        static sound => new SoundFacts(sound.Name, sound.Seconds, sound.Volume, sound.Category, sound.Loops));

    public SoundFacts? Find(string name) => _sounds.GetValueOrDefault(name);

    public int Start(SoundFacts sound, float volume, bool loops) => 0;

    public void SetVolume(int voice, float volume)
    {
    }

    public void Stop(int voice)
    {
    }
}
