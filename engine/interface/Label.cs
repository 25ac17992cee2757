using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// Shows a text in its box, in the colour of <see cref="Drawable.Tint"/> and with an optional outline. To make it
/// pulse, scale the object: that needs no new layout.
/// </summary>
public sealed class Label : BoxDrawable
{
    private readonly TextBlock _block = new();
    private Vector2 _laidOutFor = new(float.NaN);

    public Label(string text = "", float size = 32, Color? color = null, Color? outline = null)
    {
        Text = text;
        Size = size;
        Tint = color ?? Color.White;
        Outline = outline;
    }

    public string Text
    {
        get;
        set => Change(ref field, value ?? "");
    } = "";

    /// <summary>Text size in units of the canvas.</summary>
    public float Size
    {
        get;
        set => Change(ref field, value);
    }

    public FontWeight Weight
    {
        get;
        set => Change(ref field, value);
    } = FontWeight.ExtraBold;

    public TextAlign Align
    {
        get;
        set => Change(ref field, value);
    } = TextAlign.Centre;

    /// <summary>Breaks lines that are wider than the box.</summary>
    public bool Wraps
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The text shrinks down to this size until it fits into the box. 0 never shrinks it.</summary>
    public float SmallestSize
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Colour of the outline. Null draws none.</summary>
    public Color? Outline { get; set; }

    /// <summary>Size of the laid-out text, without its outline.</summary>
    public Vector2 TextSize
    {
        get
        {
            LayOut();
            return _block.Size;
        }
    }

    /// <summary>The text size after shrinking.</summary>
    public float FittedSize
    {
        get
        {
            LayOut();
            return _block.TextSize;
        }
    }

    /// <summary>Returns where the character with this index begins, in the space of the box.</summary>
    public Vector2 PlaceOf(int character)
    {
        LayOut();
        return _block.PlaceOf(character);
    }

    protected internal override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        LayOut();
        if (Outline is { } outline)
            _block.DrawOutline(list, toScreen, outline.Fade(Tint.Alpha));
        _block.DrawFill(list, toScreen, Tint);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        _laidOutFor = new Vector2(float.NaN);
    }

    private void LayOut()
    {
        if (Box.Size == _laidOutFor)
            return;

        _laidOutFor = Box.Size;
        Font font = Object.App.Options.Fonts.Get(Weight);
        _block.LayOut(new TextOrder(Text, font, Size, SmallestSize, Wraps, Align), Box.Rect);
    }
}
