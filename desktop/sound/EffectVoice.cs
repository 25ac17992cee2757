using Microsoft.Xna.Framework.Audio;

namespace Gildbrook.Desktop.Sound;

/// <summary>A short sound, decoded completely before it is played.</summary>
internal sealed class EffectVoice(Task<SoundEffect?> effect, float volume, bool loops) : Voice
{
    private SoundEffectInstance? _instance;
    private float _volume = volume;

    public override void SetVolume(float volume)
    {
        _volume = volume;
        _instance?.Volume = Math.Clamp(volume, 0, 1);
    }

    public override bool Update()
    {
        if (_instance is not null)
            return _instance.State != SoundState.Stopped;
        if (!effect.IsCompleted)
            return true;
        if (effect.Result is not { } sound)
            return false;

        try
        {
            _instance = sound.CreateInstance();
            _instance.IsLooped = loops;
            _instance.Volume = Math.Clamp(_volume, 0, 1);
            _instance.Play();
            return true;
        }
        catch (InstancePlayLimitException)
        {
            return false;
        }
    }

    public override void Dispose() => _instance?.Dispose();
}
