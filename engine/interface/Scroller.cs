using System.Numerics;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// Scrolls the first child of its box: by dragging, with the wheel, or from code. The content is attached to the upper
/// (or left) edge, and a <see cref="Mask"/> on the same object clips it:
/// <code>
/// new Box("List", size: (700, 600))
/// {
///     new Mask(),
///     new Scroller(),
///     new Box("Content", anchor: Anchor.FillTop, pivot: (0.5f, 1)) { … },
/// }
/// </code>
/// </summary>
public sealed class Scroller : Component, IPointerSurface, IDraggable, IWheelTarget, IFrameStep
{
    /// <summary>Slows the content down. Larger values stop it sooner.</summary>
    private const float Friction = 3;
    private const float SlowestSpeed = 8;
    private const float NotchSpeed = 420;

    /// <summary>Speed at which content dragged beyond its end returns. Larger values are faster.</summary>
    private const float Pull = 14;

    private float _speed;
    private float _lastOffset;
    private bool _isHeld;

    public bool IsHorizontal { get; init; }

    public bool TakesPointer { get; set; } = true;

    /// <summary>Distance by which the content has been moved up (or left).</summary>
    public float Offset
    {
        get => IsHorizontal ? -Content.At.X : Content.At.Y;
        set => Content.At = IsHorizontal ? new Vector2(-value, Content.At.Y) : new Vector2(Content.At.X, value);
    }

    public float MaxOffset => Math.Max(IsHorizontal ? Content.Size.X - View.Size.X : Content.Size.Y - View.Size.Y, 0);

    public Box Content => field ??= View.Children.OfType<Box>().First();

    private Box View => (Box)Object;

    public void Stop() => _speed = 0;

    public bool Covers(Vector2 worldPoint) => View.Contains(worldPoint);

    public void OnDragBegan(in PointerDrag drag)
    {
        _isHeld = true;
        _speed = 0;
        _lastOffset = Offset;
    }

    public void OnDragged(in PointerDrag drag)
    {
        Vector2 step = drag.Step / View.WorldScale;
        float way = IsHorizontal ? -step.X : step.Y;
        bool isTooFar = Offset < 0 || Offset > MaxOffset;
        Offset += isTooFar ? way / 2 : way;
    }

    public void OnDragEnded(in PointerDrag drag) => _isHeld = false;

    public void OnWheel(float notches) => _speed -= notches * NotchSpeed;

    public void FrameStep(float seconds)
    {
        // Uses the length of a tick, not game time, so that lists also move while time stands still.
        float tick = (float)App.Clock.TickLength;
        if (App.Pointer.WasPressed)
            _speed = 0;
        if (_isHeld)
            MeasureSpeed(tick);
        else if (Math.Clamp(Offset, 0, MaxOffset) is var goal && goal != Offset)
            PullBack(goal, tick);
        else if (_speed != 0)
            Glide(tick);
    }

    protected override void OnDisabled()
    {
        _speed = 0;
        _isHeld = false;
    }

    private void MeasureSpeed(float seconds)
    {
        _speed = (_speed + ((Offset - _lastOffset) / seconds)) / 2;
        _lastOffset = Offset;
    }

    private void Glide(float seconds)
    {
        Offset += _speed * seconds;
        _speed *= MathF.Exp(-Friction * seconds);
        if (Math.Abs(_speed) < SlowestSpeed)
            _speed = 0;
    }

    private void PullBack(float goal, float seconds)
    {
        _speed = 0;
        float rest = (Offset - goal) * MathF.Exp(-Pull * seconds);
        Offset = Math.Abs(rest) < 0.5f ? goal : goal + rest;
    }
}
