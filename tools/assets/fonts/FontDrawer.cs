using Gildbrook.Contract.Assets;
using Gildbrook.Tools.Assets.Packing;
using SkiaSharp;

namespace Gildbrook.Tools.Assets.Fonts;

/// <summary>A font with its pictures, in the order of the record's sheets. The caller disposes of them.</summary>
public sealed record DrawnFont(FontRecord Record, IReadOnlyList<SKBitmap> Pictures);

/// <summary>
/// Draws the glyphs of a font as white masks: one filled, and one with the outline used around coloured texts. Open
/// Sans has no kerning, so texts need only the width of each glyph.
/// </summary>
public static class FontDrawer
{
    /// <summary>Width of the outline's stroke as a fraction of the text size. Half of it lies outside the glyph.</summary>
    private const float OutlineWidth = 0.2f;

    /// <summary>Space between glyphs, so that neighbours don't show when a sheet is drawn smaller.</summary>
    private const int Gap = 2;

    public static DrawnFont Draw(string file, string weight, IReadOnlyList<(float Size, string Characters)> sheets)
    {
        using SKTypeface typeface = SKTypeface.FromFile(file) ?? throw new InvalidDataException($"{file} is no font.");
        using var measure = new SKFont(typeface, 1000) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        string characters = string.Concat(sheets.SelectMany(static sheet => sheet.Characters).Distinct().Order());
        string missing = string.Concat(characters.Where(character => measure.GetGlyph(character) == 0));
        if (missing.Length > 0)
            throw new InvalidDataException($"{file} has no glyphs for \"{missing}\".");

        var record = new FontRecord
        {
            Weight = weight,
            CapHeight = measure.Metrics.CapHeight / 1000,
            Characters = characters,
            Advances = [.. characters.Select(character => MathF.Round(measure.MeasureText([measure.GetGlyph(character)]) / 1000, 4))],
        };
        var pictures = new List<SKBitmap>();
        foreach ((float size, string wanted) in sheets)
        {
            (FontSheetRecord sheet, SKBitmap picture) = DrawSheet(typeface, size, wanted);
            sheet.Picture = $"font_{weight.ToLowerInvariant()}_{size:0}";
            record.Sheets.Add(sheet);
            pictures.Add(picture);
        }

        return new DrawnFont(record, pictures);
    }

    private static (FontSheetRecord Sheet, SKBitmap Picture) DrawSheet(SKTypeface typeface, float size, string characters)
    {
        using var font = new SKFont(typeface, size) { Hinting = SKFontHinting.None, Subpixel = true };
        using var stroke = new SKPaint
        {
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = size * OutlineWidth,
            StrokeJoin = SKStrokeJoin.Round,
            Color = SKColors.White,
            IsAntialias = true,
        };
        using var fill = new SKPaint { Color = SKColors.White, IsAntialias = true };
        var masks = new List<Mask>();
        string visible = string.Concat(characters.Where(static character => !char.IsWhiteSpace(character)).Distinct().Order());
        foreach (char character in visible)
        {
            SKPath path = font.GetGlyphPath(font.GetGlyph(character))
                ?? throw new InvalidDataException($"The glyph of '{character}' has no shape.");
            masks.Add(new Mask(path, fill, Around(path, 0)));
            masks.Add(new Mask(path, stroke, Around(path, size * OutlineWidth / 2)));
        }

        int width = size > 100 ? 2048 : 1024;
        int height = Shelves.Pack(masks, width, Gap)[0];
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        foreach (Mask mask in masks)
        {
            canvas.Save();
            canvas.Translate(mask.Left - mask.Area.Left, mask.Top - mask.Area.Top);
            canvas.DrawPath(mask.Path, mask.Paint);
            canvas.Restore();
        }

        var sheet = new FontSheetRecord
        {
            Width = width,
            Height = height,
            Size = size,
            Characters = visible,
            Masks = [.. masks.SelectMany(static mask => mask.Numbers)],
        };
        foreach (Mask mask in masks)
            mask.Path.Dispose();
        return (sheet, picture);
    }

    /// <summary>Returns the bounds in whole pixels, with one pixel of space for the soft edge.</summary>
    private static SKRectI Around(SKPath path, float outside)
    {
        SKRect bounds = path.TightBounds;
        bounds.Inflate(outside + 1, outside + 1);
        return SKRectI.Ceiling(bounds, outwards: true);
    }
}
