using System.Numerics;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Tweens;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// A rectangle of the interface, placed relative to its parent:
/// <code>new Box("Close", at: (200, 120), size: (96, 96)) { new Image("button_close"), new Button(Close) }</code>
/// The pivot, in fractions of the size, is the object's origin. <see cref="Place.LocalPosition"/> is the position in the
/// parent's space. <see cref="At"/> is the position relative to the anchor, and doesn't change when the parent is resized.
/// </summary>
public class Box : SceneObject
{
    private Vector2 _anchorPoint;
    private Vector2 _span;
    private Vector2 _extraSize;
    private Layout? _layout;
    private readonly bool _takesSizeOfPicture;

    /// <summary>Creates a box. Without a size it takes that of its first picture, or stretches with its anchor.</summary>
    public Box(
        string name,
        (float X, float Y) at = default,
        (float Width, float Height)? size = null,
        Anchor? anchor = null,
        (float X, float Y)? pivot = null,
        bool isShown = true)
        : base(name)
    {
        Anchor = anchor ?? Anchor.Centre;
        Pivot = pivot is { } given ? new Vector2(given.X, given.Y) : new Vector2(0.5f);
        LocalPosition = new Vector3(at.X, at.Y, 0);
        IsShown = isShown;
        _takesSizeOfPicture = size is null && Anchor.Min == Anchor.Max;
        if (size is { } wanted)
            ExtraSize = new Vector2(wanted.Width, wanted.Height);
    }

    public Anchor Anchor
    {
        get;
        set
        {
            field = value;
            Follow(keepsPlace: false);
        }
    }

    public Vector2 Pivot
    {
        get;
        set
        {
            field = value;
            Follow(keepsPlace: false);
            OnResized();
        }
    }

    /// <summary>Position of the pivot, relative to the anchored point of the parent.</summary>
    public Vector2 At
    {
        get => new Vector2(LocalPosition.X, LocalPosition.Y) - _anchorPoint;
        set => LocalPosition = new Vector3(_anchorPoint + value, LocalPosition.Z);
    }

    public Vector2 Size
    {
        get => _span + _extraSize;
        set => ExtraSize = value - _span;
    }

    /// <summary>The size in addition to what the anchor spans. Negative for a margin inside the parent.</summary>
    public Vector2 ExtraSize
    {
        get => _extraSize;
        set
        {
            if (_extraSize == value)
                return;

            _extraSize = value;
            OnResized();
        }
    }

    /// <summary>The rectangle in the object's own space.</summary>
    public Rect Rect => new(-Pivot * Size, (Vector2.One - Pivot) * Size);

    public bool Contains(Vector2 worldPoint) =>
        Matrix3x2.Invert(WorldMatrix, out Matrix3x2 toLocal) && Rect.Contains(Vector2.Transform(worldPoint, toLocal));

    public Tween TweenAt(Vector2 to, float seconds) => this.StartTween(
        this,
        static box => new Vector3(((Box)box).At, 0),
        static (box, from, to, t) => ((Box)box).At = Vector2.Lerp(new Vector2(from.X, from.Y), new Vector2(to.X, to.Y), t),
        new Vector3(to, 0),
        seconds);

    internal void TakeSizeOf(Vector2 picture)
    {
        if (_takesSizeOfPicture && _extraSize == Vector2.Zero)
            ExtraSize = picture;
    }

    internal void Attach(Layout layout)
    {
        _layout = layout;
        layout.RequestUpdate();
    }

    private protected override void OnParentChanged(bool keepsWorldPlace) => Follow(keepsWorldPlace);

    private protected override void OnChildrenChanged() => _layout?.RequestUpdate();

    private void Follow(bool keepsPlace)
    {
        Rect frame = Parent is Box parent ? parent.Rect : default;
        Vector2 span = (Anchor.Max - Anchor.Min) * frame.Size;
        Vector2 anchorPoint = frame.Min + (Anchor.Min * frame.Size) + (Pivot * span);
        if (!keepsPlace)
            LocalPosition += new Vector3(anchorPoint - _anchorPoint, 0);
        _anchorPoint = anchorPoint;
        if (span == _span)
            return;

        _span = span;
        OnResized();
    }

    private void OnResized()
    {
        for (int i = 0; i < Children.Count; i++)
        {
            if (Children[i] is Box child)
                child.Follow(keepsPlace: false);
        }

        _layout?.RequestUpdate();
        if (Parent is Box parent)
            parent._layout?.RequestUpdate();
    }
}
