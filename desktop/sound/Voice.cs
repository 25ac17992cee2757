namespace Gildbrook.Desktop.Sound;

/// <summary>A sound that is playing or will start soon.</summary>
internal abstract class Voice : IDisposable
{
    public abstract void SetVolume(float volume);

    /// <summary>Returns false when the sound has ended.</summary>
    public abstract bool Update();

    public abstract void Dispose();
}
