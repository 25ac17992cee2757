namespace Gildbrook.Game.Puzzle.Effects;

/// <summary>A rainbow at work: a ball that turns before its rays and swells with every beam that it sends.</summary>
public sealed class RainbowBall(Vector2 place)
{
    private const float Growth = 0.05f;
    private const float LargestSize = 1.6f;
    private const float SwellTime = 0.12f;

    private readonly PoolItemContainer _rays = GameEffectManager.Take("WILDBACK", place.X, place.Y, depth: 10);
    private readonly PoolItemContainer _figure = GameEffectManager.Take("WILD_SKEL", place.X, place.Y, depth: -10);
    private readonly PoolItemContainer _glow = GameEffectManager.Take("WILDPOINT", place.X, place.Y, depth: -20);
    private float _size = 1;

    /// <summary>It has risen, or something has kept it from being seen.</summary>
    public bool HasRisen { get; private set; }

    /// <param name="size">More than 1 for a rainbow that carries the light of another special.</param>
    public void Rise(float size = 1)
    {
        _size = size;
        Resize(0.3f);
        _figure.Figure!.Play("WILDPOP_START", onEnd: OnRisen);
    }

    public void Swell()
    {
        _size = Math.Min(_size + Growth, LargestSize);
        Resize(SwellTime);
    }

    public void Release()
    {
        _figure.Release();
        _glow.Release();
        _rays.Release();
    }

    private void OnRisen(ClipEnd reason)
    {
        HasRisen = true;
        if (reason == ClipEnd.Finished)
            _figure.Figure!.Play("WILDPOP_IDLE", loops: true);
    }

    /// <summary>The light grows more than the ball.</summary>
    private void Resize(float seconds)
    {
        _figure.Skin.TweenScale(_size, seconds).Ease(Ease.OutBack);
        _rays.Skin.TweenScale(_size * _size, seconds);
        _glow.Skin.TweenScale(_size * _size, seconds);
    }
}
