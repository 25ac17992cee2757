using Gildbrook.Contract.Assets;

namespace Gildbrook.Desktop.Drawing;

/// <summary>
/// Loads the pages that the last run needed first, while the window is still opening. A wrong or missing list only
/// costs time.
/// </summary>
public sealed class EarlyPages
{
    private const int MaxPages = 20;

    /// <summary>Pages of the title in a window of the default size, for the first run.</summary>
    private static readonly string[] _title =
    [
        "pictures/title_bg.br 1",
        "pictures/title_plate.br 1",
        "pictures/title-1.br 0",
        "pictures/character_rosalind_happy.br 0",
        "pictures/character_barnaby_happy.br 0",
        "pictures/font_extrabold_118.br 0",
        "pictures/font_extrabold_56.br 0",
    ];

    private readonly string _file;
    private readonly Dictionary<string, Task<byte[][]>> _readings = [];

    /// <param name="file">File with the list. Each line has the file of a page and its size.</param>
    public EarlyPages(AssetFolder assets, string file)
    {
        _file = file;
        string[] lines = _title;
        Try(() => lines = File.Exists(file) ? File.ReadAllLines(file) : lines);
        foreach (PageRecord page in assets.Index.Pages)
        {
            int size = Enumerable.Range(0, AtlasPage.Sizes).FirstOrDefault(size => lines.Contains(Describe(page, size)), AtlasPage.Sizes);
            if (size < AtlasPage.Sizes && _readings.Count < MaxPages)
                _readings[page.File] = AtlasPage.Read(assets, page, size, AtlasPage.Sizes);
        }
    }

    /// <summary>Returns null for a page that isn't on the list or was taken before.</summary>
    public Task<byte[][]>? Take(PageRecord page) => _readings.Remove(page.File, out Task<byte[][]>? reading) ? reading : null;

    /// <summary>Releases pages that were not needed, and saves the list for the next run.</summary>
    public void Remember(IEnumerable<(PageRecord Page, int Size)> loaded)
    {
        _readings.Clear();
        Try(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(_file)!);
            File.WriteAllLines(_file, loaded.Select(static page => Describe(page.Page, page.Size)));
        });
    }

    /// <summary>Ignores file errors, since the game can start without the list.</summary>
    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
        }
    }

    private static string Describe(PageRecord page, int size) => $"{page.File} {size}";
}
