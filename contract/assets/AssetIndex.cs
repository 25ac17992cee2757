using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Assets;

/// <summary>Index of everything the asset build produced: pictures, fonts and sounds.</summary>
public sealed class AssetIndex
{
    public const string FileName = "index.json";

    /// <summary>Max width or height of a picture or page, in pixels.</summary>
    internal const int MaxSide = 4096;

    /// <summary>Hash of a bundle's content, which differs between versions with the same name.</summary>
    public string Id = "";

    public List<PageRecord> Pages = [];
    public List<PictureRecord> Pictures = [];
    public List<FontRecord> Fonts = [];
    public List<SoundRecord> Sounds = [];

    /// <summary>Throws an <see cref="InvalidDataException"/> for pages and pictures that could not be drawn.</summary>
    public void Check(string name)
    {
        // Every field can be null in a damaged file.
        bool isValid = Pages?.TrueForAll(IsValid) == true && Pictures?.TrueForAll(IsValid) == true;
        if (!isValid)
            throw new InvalidDataException($"The index of {name} has invalid pages or pictures.");
    }

    private static bool IsValid(PageRecord page) =>
        page is { File: not null, Width: > 0 and <= MaxSide, Height: > 0 and <= MaxSide };

    private bool IsValid(PictureRecord picture) =>
        picture is { Name: not null, Pixels.Length: 4, Part.Length: 4, Solid: null or { Length: 0 or PictureRecord.SolidCells } }
        && picture.Page >= 0
        && picture.Page < Pages.Count;
}

/// <summary>A file of raw pixels, starting at the upper left corner, compressed with Brotli.</summary>
public sealed class PageRecord
{
    public string File = "";
    public int Width;
    public int Height;

    /// <summary>
    /// The colours of the page, four premultiplied bytes each. Each pixel is then one byte with the index of its
    /// colour. When the list is empty, each pixel is stored as four bytes.
    /// </summary>
    public byte[] Colours = [];

    /// <summary>Reads the pixels of a page from a bundle or a downloaded picture. Null for a file in the asset folder.</summary>
    [JsonIgnore]
    public Func<byte[]>? Read;

    /// <summary>
    /// Deletes the downloaded file of a damaged page, so that it is downloaded again. Null for all other pages.
    /// </summary>
    [JsonIgnore]
    public Action? Forget;
}

public sealed class PictureRecord
{
    /// <summary><see cref="Solid"/> divides a picture into this many rows and columns.</summary>
    public const int SolidCells = 32;

    public string Name = "";

    /// <summary>The folder that the picture was drawn in, such as "board".</summary>
    public string Group = "";

    /// <summary>Width and height in units of the virtual screen. For board pictures a cell is 100.</summary>
    public float Width;
    public float Height;

    /// <summary>Left, top, right and bottom border of a stretchable plate, in units. Empty for other pictures.</summary>
    public float[] Borders = [];

    public int Page;

    /// <summary>Left, top, width and height in pixels of the page.</summary>
    public int[] Pixels = [];

    /// <summary>
    /// The part of the whole picture that these pixels cover, as fractions: left, top, width, height. The rest is
    /// transparent.
    /// </summary>
    public float[] Part = [];

    /// <summary>
    /// Marks where furniture reacts to the pointer, with one number per row and the first cell in the lowest bit. Empty
    /// for pictures that react everywhere.
    /// </summary>
    public uint[] Solid = [];
}

public sealed class SoundRecord
{
    public string Name = "";

    /// <summary>"SFX" or "BGM".</summary>
    public string Category = "";
    public string File = "";
    public float Seconds;
    public float Volume;
    public bool Loops;
}
