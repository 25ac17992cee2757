using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Assets;

/// <summary>What the asset build made: every picture, font and sound of the game.</summary>
public sealed class AssetIndex
{
    public const string FileName = "index.json";

    /// <summary>Of a picture or page, in pixels.</summary>
    internal const int MaxSide = 4096;

    /// <summary>Of a bundle: another one with the same name and other content has another.</summary>
    public string Id = "";

    public List<PageRecord> Pages = [];
    public List<PictureRecord> Pictures = [];
    public List<FontRecord> Fonts = [];
    public List<SoundRecord> Sounds = [];

    /// <summary>Throws an <see cref="InvalidDataException"/> for pages and pictures that could not be drawn.</summary>
    public void Check(string name)
    {
        // Any of these may be null in a file.
        bool isSound = Pages?.TrueForAll(static page => page is { File: not null, Width: > 0 and <= MaxSide, Height: > 0 and <= MaxSide }) == true
            && Pictures?.TrueForAll(picture => picture is { Name: not null, Pixels.Length: 4, Part.Length: 4, Solid: null or { Length: 0 or PictureRecord.SolidCells } }
                && picture.Page >= 0 && picture.Page < Pages.Count) == true;
        if (!isSound)
            throw new InvalidDataException($"The index of {name} makes no sense.");
    }
}

/// <summary>A file of raw pixels, four premultiplied bytes each, from the upper left corner, packed with Brotli.</summary>
public sealed class PageRecord
{
    public string File = "";
    public int Width;
    public int Height;

    /// <summary>The pixels of a page that is not in the folder itself.</summary>
    [JsonIgnore]
    public Func<byte[]>? Read;

    /// <summary>Deletes the file that a damaged page came from, where another can be fetched.</summary>
    [JsonIgnore]
    public Action? Forget;
}

public sealed class PictureRecord
{
    /// <summary>Rows, and cells in a row, of <see cref="Solid"/>.</summary>
    public const int SolidCells = 32;

    public string Name = "";

    /// <summary>The folder it was authored in, such as "board".</summary>
    public string Group = "";

    /// <summary>In units of the virtual screen; for board pictures a cell is 100.</summary>
    public float Width;
    public float Height;

    /// <summary>Left, top, right, bottom of a plate, in units; empty for an ordinary picture.</summary>
    public float[] Borders = [];

    public int Page;

    /// <summary>Left, top, width and height in pixels of the page.</summary>
    public int[] Pixels = [];

    /// <summary>The part of the whole picture that these pixels cover, as shares: left, top, width, height. The rest is clear.</summary>
    public float[] Part = [];

    /// <summary>Where furniture can be touched: a row of cells each, the first cell in the lowest bit. Empty for pictures touched everywhere.</summary>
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
