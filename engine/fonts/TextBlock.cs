using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;

namespace Gildbrook.Engine.Fonts;

public enum TextAlign
{
    Left,
    Centre,
    Right,
}

internal readonly record struct TextOrder(string Text, Font Font, float Size, float SmallestSize, bool Wraps, TextAlign Align);

/// <summary>A text laid out in a rectangle, ready to be drawn repeatedly.</summary>
internal sealed class TextBlock
{
    private const float ShrinkStep = 0.94f;

    /// <summary>
    /// Left- or right-aligned text is balanced only when its last line is shorter than this fraction of the longest,
    /// such as a single word.
    /// </summary>
    private const float ShortShare = 0.25f;

    private readonly List<TextLine> _lines = [];
    private readonly List<Vector2> _places = [];
    private Glyph[] _glyphs = [];
    private int _glyphCount;

    /// <summary>The text size after shrinking.</summary>
    public float TextSize { get; private set; }

    public Vector2 Size { get; private set; }

    public void LayOut(in TextOrder order, Rect rect)
    {
        TextSize = order.Size;
        Measure(order, rect.Size.X);
        while (order.SmallestSize > 0 && TextSize > order.SmallestSize && (Size.X > rect.Size.X || Size.Y > rect.Size.Y))
        {
            TextSize = Math.Max(TextSize * ShrinkStep, order.SmallestSize);
            Measure(order, rect.Size.X);
        }

        if (order.Wraps && (order.Align == TextAlign.Centre || _lines[^1].Width * TextSize < Size.X * ShortShare))
        {
            EvenLines.Balance(order.Text, order.Font, rect.Size.X / TextSize, _lines);
            MeasureLines(order.Font);
        }

        Place(order, rect);
    }

    public Vector2 PlaceOf(int character) => _places[Math.Clamp(character, 0, _places.Count - 1)];

    public void DrawOutline(DrawList list, in Matrix3x2 toScreen, Color color)
    {
        for (int i = 0; i < _glyphCount; i++)
            list.Add(_glyphs[i].Sheet, _glyphs[i].OutlinePlace * toScreen, color, _glyphs[i].OutlineSource);
    }

    public void DrawFill(DrawList list, in Matrix3x2 toScreen, Color color)
    {
        for (int i = 0; i < _glyphCount; i++)
            list.Add(_glyphs[i].Sheet, _glyphs[i].FillPlace * toScreen, color, _glyphs[i].FillSource);
    }

    private void Measure(in TextOrder order, float width)
    {
        _lines.Clear();
        TextLine.Split(order.Text, order.Font, order.Wraps ? width / TextSize : float.PositiveInfinity, _lines);
        MeasureLines(order.Font);
    }

    private void MeasureLines(Font font)
    {
        float widest = 0;
        foreach (TextLine line in _lines)
            widest = Math.Max(widest, line.Width);
        Size = new Vector2(widest, _lines.Count * font.LineHeight) * TextSize;
    }

    private void Place(in TextOrder order, Rect rect)
    {
        if (_glyphs.Length < order.Text.Length)
            _glyphs = new Glyph[order.Text.Length];
        _glyphCount = 0;
        _places.Clear();
        Font font = order.Font;
        // Centres the height of the capitals, not the full line height, which includes room for accents.
        float y = rect.Centre.Y + ((((_lines.Count - 1) * font.LineHeight) - font.CapHeight) * TextSize / 2);
        foreach (TextLine line in _lines)
        {
            float free = rect.Size.X - (line.Width * TextSize);
            float x = rect.Min.X + (order.Align == TextAlign.Left ? 0 : order.Align == TextAlign.Right ? free : free / 2);
            PlaceLine(order, line, new Vector2(x, y));
            y -= font.LineHeight * TextSize;
        }
    }

    private void PlaceLine(in TextOrder order, TextLine line, Vector2 pen)
    {
        for (int i = line.Start; i < line.End; i++)
        {
            char character = TextLine.Shown(order.Text[i], order.Font);
            // Spaces and line feeds at the end of a line are not drawn, but the caret needs a position for them.
            while (_places.Count <= i)
                _places.Add(pen);
            if (order.Font.TryFind(character, TextSize, out FontSheet? sheet, out GlyphMasks masks))
                _glyphs[_glyphCount++] = new Glyph(sheet.Picture, masks, pen, TextSize);
            pen.X += order.Font.Advances.GetValueOrDefault(character) * TextSize;
        }

        while (_places.Count <= line.End)
            _places.Add(pen);
    }

    private readonly struct Glyph(Picture sheet, in GlyphMasks masks, Vector2 pen, float size)
    {
        public readonly Picture Sheet = sheet;
        public readonly Matrix3x2 FillPlace = PlaceAt(masks.Fill.Area, pen, size);
        public readonly Vector4 FillSource = masks.Fill.Source;
        public readonly Matrix3x2 OutlinePlace = PlaceAt(masks.Outline.Area, pen, size);
        public readonly Vector4 OutlineSource = masks.Outline.Source;

        private static Matrix3x2 PlaceAt(Vector4 area, Vector2 pen, float size) => new(
            (area.Z - area.X) * size, 0,
            0, (area.W - area.Y) * size,
            pen.X + ((area.X + area.Z) * size / 2), pen.Y + ((area.Y + area.W) * size / 2));
    }
}
