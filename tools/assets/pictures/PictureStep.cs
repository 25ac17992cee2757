using Gildbrook.Contract.Assets;
using Gildbrook.Tools.Assets.Fonts;
using Gildbrook.Tools.Assets.Packing;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>Draws each picture once and packs those of a folder together. Large pictures and people get separate pages.</summary>
internal static class PictureStep
{
    private const int PageSize = 2048;

    /// <summary>Space for the repeated edges of two neighbours, and for smaller copies of the page.</summary>
    private const int Gap = 8;
    private const int LargePixels = 700 * 700;

    /// <summary>
    /// Pixels per unit by folder. A window of 2560 × 1440 shows detailed pictures at their full size. Large soft ones
    /// have fewer pixels.
    /// </summary>
    private static readonly Dictionary<string, float> _scales = new()
    {
        ["board"] = 1.4f,
        ["classic"] = 1.4f,
        ["interface"] = 4 / 3f,
        ["title"] = 4 / 3f,
    };

    /// <param name="index">Receives the fonts.</param>
    public static List<PackedPicture> DrawAll(string source, RasterCache cache, AssetIndex index)
    {
        List<PackedPicture> pictures = DrawAll(source, cache);
        AddFonts(pictures, index);
        CheckNames(pictures);
        AddBorders(Path.Combine(source, "art", "interface", "borders.csv"), pictures);
        return pictures;
    }

    /// <summary>Writes the pictures as pages into the folder and adds them to its index.</summary>
    public static void Write(string folder, List<PackedPicture> pictures, AssetIndex index)
    {
        Directory.CreateDirectory(Path.Combine(folder, "pictures"));
        WritePages(folder, pictures, index);
    }

    /// <summary>
    /// Returns the name by which the game finds a picture. Pictures of rooms begin with the room's code, since all
    /// rooms use the same file names.
    /// </summary>
    public static string NameOf(string file)
    {
        string group = Path.GetFileName(Path.GetDirectoryName(file)!);
        string name = Path.GetFileNameWithoutExtension(file);
        return char.IsAsciiDigit(group[0]) && !char.IsAsciiDigit(name[0]) ? $"{group}_{name}" : name;
    }

    private static List<PackedPicture> DrawAll(string source, RasterCache cache)
    {
        (string Group, string File)[] files = [.. GroupFolders(source).SelectMany(static folder =>
            Directory.EnumerateFiles(folder, "*.svg").Order(StringComparer.Ordinal).Select(file => (Path.GetFileName(folder), file)))];
        var drawn = new PackedPicture[files.Length];
        Parallel.For(0, files.Length, i => drawn[i] = Draw(files[i].Group, files[i].File, cache));
        return [.. drawn];
    }

    private static IEnumerable<string> GroupFolders(string source) =>
        Directory.EnumerateDirectories(Path.Combine(source, "art")).Order(StringComparer.Ordinal)
            .Concat(Directory.EnumerateDirectories(Path.Combine(source, "episodes")).Order(StringComparer.Ordinal));

    private static PackedPicture Draw(string group, string file, RasterCache cache)
    {
        Raster raster = cache.Get(file, _scales.GetValueOrDefault(group, 1));
        return new PackedPicture(
            new PictureRecord
            {
                Name = NameOf(file),
                Group = group,
                Width = raster.Canvas.Width,
                Height = raster.Canvas.Height,
            },
            raster);
    }

    private static void AddFonts(List<PackedPicture> pictures, AssetIndex index)
    {
        foreach (DrawnFont font in FontStep.Draw())
        {
            index.Fonts.Add(font.Record);
            for (int i = 0; i < font.Pictures.Count; i++)
            {
                using SkiaSharp.SKBitmap bitmap = font.Pictures[i];
                var record = new PictureRecord
                {
                    Name = font.Record.Sheets[i].Picture,
                    Group = "fonts",
                    Width = bitmap.Width,
                    Height = bitmap.Height,
                };
                var canvas = SkiaSharp.SKRect.Create(bitmap.Width, bitmap.Height);
                pictures.Add(new PackedPicture(
                    record,
                    new Raster(canvas, 0, 0, bitmap.Width, bitmap.Height, bitmap.Width, bitmap.Height, bitmap.GetPixelSpan().ToArray())));
            }
        }
    }

    private static void CheckNames(List<PackedPicture> pictures)
    {
        string[] doubles = [.. pictures.GroupBy(static picture => picture.Record.Name)
            .Where(static named => named.Count() > 1)
            .Select(static named => $"{named.Key} ({string.Join(", ", named.Select(static picture => picture.Record.Group))})")];
        if (doubles.Length > 0)
            throw new InvalidDataException($"Pictures share a name: {string.Join("; ", doubles)}.");
    }

    private static void AddBorders(string file, List<PackedPicture> pictures)
    {
        foreach (CsvRow row in Csv.Read(file))
        {
            PackedPicture plate = pictures.Find(picture => picture.Record.Name == row["picture"])
                ?? throw new InvalidDataException($"{file} names {row["picture"]}, which does not exist.");
            plate.Record.Borders = [row.Number("left"), row.Number("top"), row.Number("right"), row.Number("bottom")];
        }
    }

    private static void WritePages(string output, List<PackedPicture> pictures, AssetIndex index)
    {
        var work = new List<(PageRecord Page, PackedPicture[] Pictures)>();
        foreach (IGrouping<string, PackedPicture> group in pictures.GroupBy(static picture => picture.Record.Group))
        {
            foreach (PackedPicture large in group.Where(IsAlone))
                work.Add(
                    (new PageRecord { File = $"pictures/{large.Record.Name}.br", Width = large.Width, Height = large.Height }, [large]));

            PackedPicture[] small = [.. group.Where(static picture => !IsAlone(picture))];
            if (small.Length == 0)
                continue;

            List<int> heights = Shelves.Pack(small, PageSize, Gap, PageSize);
            for (int i = 0; i < heights.Count; i++)
            {
                var page = new PageRecord { File = $"pictures/{group.Key}-{i + 1}.br", Width = PageSize, Height = heights[i] };
                work.Add((page, [.. small.Where(picture => picture.Page == i)]));
            }
        }

        for (int i = 0; i < work.Count; i++)
        {
            index.Pages.Add(work[i].Page);
            foreach (PackedPicture picture in work[i].Pictures)
                index.Pictures.Add(Place(picture, i));
        }

        Parallel.ForEach(work, item => PageWriter.Write(output, item.Page, item.Pictures));
    }

    /// <summary>
    /// Whether a picture gets a separate page. People are drawn in many moods and windows with many scenes, but the
    /// game shows only one of them at a time.
    /// </summary>
    private static bool IsAlone(PackedPicture picture) => picture.Record.Group is "characters" or "windows" || IsLarge(picture);

    private static bool IsLarge(PackedPicture picture) =>
        picture.Width * picture.Height > LargePixels || Math.Max(picture.Width, picture.Height) > PageSize - (2 * Gap);

    private static PictureRecord Place(PackedPicture picture, int page)
    {
        Raster raster = picture.Raster;
        PictureRecord record = picture.Record;
        record.Page = page;
        // The pictures of an episode are its furniture.
        if (char.IsAsciiDigit(record.Group[0]))
            record.Solid = SolidMap.Draw(raster);
        record.Pixels = [picture.Left, picture.Top, raster.Width, raster.Height];
        record.Part =
        [
            raster.Left / (float)raster.FullWidth,
            raster.Top / (float)raster.FullHeight,
            raster.Width / (float)raster.FullWidth,
            raster.Height / (float)raster.FullHeight,
        ];
        return record;
    }
}
