using System.Numerics;

namespace Gildbrook.Engine.Input;

public enum PointerAction
{
    Move,
    Press,
    Release,

    /// <summary>The wheel; the place's y is the number of notches, up being positive.</summary>
    Scroll,
}

/// <summary>Places are in virtual screen units from the lower left corner.</summary>
public readonly record struct PointerEvent(PointerAction Action, Vector2 Place);

/// <summary>
/// The mouse, or the first finger. Each tick takes events up to and including one press or release, so that even
/// ten clicks between two pictures are all played, one after another.
/// </summary>
public sealed class PointerQueue
{
    private readonly Queue<PointerEvent> _waiting = new();

    public Vector2 Position { get; private set; }

    public bool IsDown { get; private set; }

    /// <summary>Pressed in this tick.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>Released in this tick.</summary>
    public bool WasReleased { get; private set; }

    /// <summary>Notches of the wheel in this tick.</summary>
    public float Scroll { get; private set; }

    public void Add(PointerEvent pointerEvent) => _waiting.Enqueue(pointerEvent);

    internal void BeginTick()
    {
        WasPressed = false;
        WasReleased = false;
        Scroll = 0;
        while (!WasPressed && !WasReleased && _waiting.TryDequeue(out PointerEvent next))
            Take(next);
    }

    private void Take(PointerEvent next)
    {
        if (next.Action == PointerAction.Scroll)
        {
            Scroll += next.Place.Y;
            return;
        }

        Position = next.Place;
        if (next.Action == PointerAction.Press && !IsDown)
            IsDown = WasPressed = true;
        else if (next.Action == PointerAction.Release && IsDown)
            (IsDown, WasReleased) = (false, true);
    }
}
