using Gildbrook.Contract.Assets;
using Microsoft.Xna.Framework.Graphics;

namespace Gildbrook.Desktop.Drawing;

/// <summary>Where the pixels of a picture are: shares of its page, and the part of the whole picture that they cover.</summary>
public readonly record struct AtlasPlace(int Page, System.Numerics.Vector4 Source, System.Numerics.Vector4 Part);

/// <summary>The pages of the asset build as textures. A page is read when first drawn and unpacked on another thread.</summary>
public sealed class PictureAtlas : IDisposable
{
    private readonly GraphicsDevice _device;
    private readonly AssetFolder _assets;
    private readonly AtlasPlace[] _places;
    private readonly Texture2D?[] _textures;
    private readonly Task<byte[][]>?[] _readings;

    public PictureAtlas(GraphicsDevice device, AssetFolder assets)
    {
        _device = device;
        _assets = assets;
        _textures = new Texture2D?[assets.Index.Pages.Count];
        _readings = new Task<byte[][]>?[assets.Index.Pages.Count];
        _places = [default, .. assets.Index.Pictures.Select(Locate)];
    }

    public ref readonly AtlasPlace Find(int picture) => ref _places[picture];

    /// <summary>Null until the page is loaded.</summary>
    public Texture2D? TextureOf(int page) => _textures[page];

    /// <summary>Begins to read a page that will be needed soon.</summary>
    public void Prepare(int page)
    {
        if (_textures[page] is null && _readings[page] is null)
            _readings[page] = StartReading(page);
    }

    /// <summary>False while the page is on its way. Waiting for it makes the first picture complete.</summary>
    public bool Load(int page, bool waits)
    {
        if (_textures[page] is not null)
            return true;

        Prepare(page);
        Task<byte[][]> reading = _readings[page]!;
        if (!waits && !reading.IsCompleted)
            return false;

        _readings[page] = null;
        _textures[page] = Upload(_assets.Index.Pages[page], reading.GetAwaiter().GetResult());
        return true;
    }

    public void Dispose()
    {
        foreach (Texture2D? texture in _textures)
            texture?.Dispose();
    }

    private AtlasPlace Locate(PictureRecord record)
    {
        PageRecord page = _assets.Index.Pages[record.Page];
        var source = new System.Numerics.Vector4(
            record.Pixels[0] / (float)page.Width,
            record.Pixels[1] / (float)page.Height,
            record.Pixels[2] / (float)page.Width,
            record.Pixels[3] / (float)page.Height);
        return new AtlasPlace(record.Page, source, new System.Numerics.Vector4(record.Part[0], record.Part[1], record.Part[2], record.Part[3]));
    }

    /// <summary>By itself, since the closure would otherwise be made with each look at a page.</summary>
    private Task<byte[][]> StartReading(int page) => Task.Run(() => Read(page));

    private byte[][] Read(int number)
    {
        PageRecord page = _assets.Index.Pages[number];
        return SmallerCopies.Make(_assets.ReadPixels(page), page.Width, page.Height);
    }

    private Texture2D Upload(PageRecord page, byte[][] levels)
    {
        var texture = new Texture2D(_device, page.Width, page.Height, mipmap: true, SurfaceFormat.Color);
        for (int level = 0; level < levels.Length; level++)
            texture.SetData(level, null, levels[level], 0, levels[level].Length);
        return texture;
    }
}
