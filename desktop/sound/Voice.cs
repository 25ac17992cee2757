namespace Gildbrook.Desktop.Sound;

/// <summary>A sound that is heard, or soon will be.</summary>
internal abstract class Voice : IDisposable
{
    public abstract void SetVolume(float volume);

    /// <summary>False when it has ended.</summary>
    public abstract bool Update();

    public abstract void Dispose();
}
