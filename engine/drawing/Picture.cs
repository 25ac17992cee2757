using System.Numerics;

namespace Gildbrook.Engine.Drawing;

/// <summary>
/// Name and measures of a picture. The renderer finds its pixels by the number. Size is in virtual units. Borders
/// (left, top, right, bottom) are not stretched when the picture fills a larger rectangle.
/// </summary>
public sealed record Picture(int Number, string Name, Vector2 Size, Vector4 Borders = default)
{
    /// <summary>Name of a plain white picture, which is tinted for areas of one colour.</summary>
    public const string White = "white";
}

public interface IPictureSource
{
    /// <summary>Returns null for an unknown name.</summary>
    Picture? Find(string name);

    /// <summary>
    /// Returns how opaque the picture is at a place, given from 0 to 1 from the upper left corner. May be coarse.
    /// </summary>
    float AlphaAt(Picture picture, Vector2 place) => 1;
}

/// <summary>Used by apps without art: every name is a picture of the same size.</summary>
public sealed class AnyPicture : IPictureSource
{
    private readonly Dictionary<string, Picture> _pictures = [];

    public Picture? Find(string name)
    {
        if (!_pictures.TryGetValue(name, out Picture? picture))
            _pictures[name] = picture = new Picture(_pictures.Count + 1, name, new Vector2(100));
        return picture;
    }
}

/// <summary>Finds pictures by name. An unknown name is logged once, and a plain patch is drawn instead.</summary>
public sealed class PictureBook
{
    private static readonly Picture _patch = new(0, "", new Vector2(100));

    private readonly IPictureSource _source;
    private readonly Logging.Log _log;

    internal PictureBook(IPictureSource source, Logging.Log log)
    {
        _source = source;
        _log = log;
    }

    public Picture Get(string name)
    {
        if (_source.Find(name) is { } picture)
            return picture;

        _log.ErrorOnce($"There is no picture named {name}.");
        return _patch;
    }
}
