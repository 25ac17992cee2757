using System.Numerics;
using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// A value set by hand, or only shown while not interactable. Its box is the track; the fill is an image in it,
/// the knob a box that moves along.
/// </summary>
public sealed class Slider(Image? fill = null, Box? knob = null) : Component, IPointerSurface, IPressable, IDraggable
{
    /// <summary>As it was set; the limits may come later.</summary>
    private float _wanted;

    /// <summary>Told by the pointer and by code alike.</summary>
    public event Action<float>? Changed;

    public float Least
    {
        get;
        set
        {
            field = value;
            ShowValue();
        }
    }

    public float Most
    {
        get;
        set
        {
            field = value;
            ShowValue();
        }
    } = 1;

    /// <summary>Between the ends of the track and those of the knob's way.</summary>
    public float Inset { get; init; }

    public bool IsInteractable { get; set; } = true;

    public bool TakesPointer => IsInteractable;

    public float Value
    {
        get => Math.Clamp(_wanted, Least, Math.Max(Least, Most));
        set
        {
            float before = Value;
            _wanted = value;
            if (Value == before)
                return;

            ShowValue();
            Changed.Raise(Value, App.Current.Log);
        }
    }

    private Box Track => (Box)Object;

    public bool Covers(Vector2 worldPoint) => Track.Contains(worldPoint);

    public void OnPressed() => Follow(App.Screen.PointerInWorld);

    public void OnReleased(bool isClick)
    {
    }

    public void OnDragBegan(in PointerDrag drag)
    {
    }

    public void OnDragged(in PointerDrag drag)
    {
        if (IsInteractable)
            Follow(drag.Place);
    }

    public void OnDragEnded(in PointerDrag drag)
    {
    }

    protected override void OnCreated() => ShowValue();

    private void Follow(Vector2 worldPoint)
    {
        Rect rect = Track.Rect;
        float way = rect.Size.X - (2 * Inset);
        float share = way <= 0 ? 0 : (Track.ToLocal(worldPoint).X - rect.Min.X - Inset) / way;
        Value = Least + (share * (Most - Least));
    }

    private void ShowValue()
    {
        float share = Most <= Least ? 0 : (Value - Least) / (Most - Least);
        fill?.Filled = share;
        if (knob is null || !IsAdded)
            return;

        Rect rect = Track.Rect;
        float x = rect.Min.X + Inset + (share * (rect.Size.X - (2 * Inset)));
        knob.LocalPosition = knob.LocalPosition with { X = x };
    }
}
