using Gildbrook.Contract.Assets;
using Gildbrook.Engine.Fonts;

namespace Gildbrook.Game.Framework.Assets;

/// <summary>The fonts drawn by the asset build. Their glyphs are on ordinary pictures.</summary>
public sealed class ShippedFonts(IReadOnlyList<FontRecord> records, IPictureSource pictures) : IFontSource
{
    private readonly Dictionary<string, Font> _fonts = records.ToDictionary(record => record.Weight, record => Make(record, pictures));

    public Font Get(FontWeight weight) => _fonts[weight.ToString()];

    private static Font Make(FontRecord record, IPictureSource pictures)
    {
        var advances = new Dictionary<char, float>(record.Characters.Length);
        for (int i = 0; i < record.Characters.Length; i++)
            advances[record.Characters[i]] = record.Advances[i];
        return new Font
        {
            CapHeight = record.CapHeight,
            Advances = advances,
            Sheets = [.. record.Sheets.Select(sheet => MakeSheet(sheet, pictures))],
        };
    }

    private static FontSheet MakeSheet(FontSheetRecord sheet, IPictureSource pictures)
    {
        Picture picture = pictures.Find(sheet.Picture)
            ?? throw new InvalidDataException($"The font sheet {sheet.Picture} is missing.");
        var glyphs = new Dictionary<char, GlyphMasks>(sheet.Characters.Length);
        for (int i = 0; i < sheet.Characters.Length; i++)
            glyphs[sheet.Characters[i]] = new GlyphMasks(MakeMask(sheet, 2 * i), MakeMask(sheet, (2 * i) + 1));
        return new FontSheet(sheet.Size, picture, glyphs);
    }

    private static GlyphMask MakeMask(FontSheetRecord sheet, int number)
    {
        ReadOnlySpan<int> mask = sheet.Masks.AsSpan(number * FontSheetRecord.NumbersPerMask, FontSheetRecord.NumbersPerMask);
        var source = new Vector4(
            mask[0] / (float)sheet.Width, mask[1] / (float)sheet.Height, mask[2] / (float)sheet.Width, mask[3] / (float)sheet.Height);
        var area = new Vector4(mask[4], -mask[5] - mask[3], mask[4] + mask[2], -mask[5]) / sheet.Size;
        return new GlyphMask(source, area);
    }
}
