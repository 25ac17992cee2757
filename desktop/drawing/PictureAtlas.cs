using Gildbrook.Contract.Assets;
using Microsoft.Xna.Framework.Graphics;
using Vector2 = System.Numerics.Vector2;
using Vector4 = System.Numerics.Vector4;

namespace Gildbrook.Desktop.Drawing;

/// <summary>
/// The location of a picture's pixels: its area on the page and the covered part of the whole picture, both as
/// fractions, and the size of the whole picture in pixels.
/// </summary>
public readonly record struct AtlasPlace(int Page, Vector4 Source, Vector4 Part, Vector2 Size);

/// <summary>
/// The pages of the asset build as textures. They are loaded when first drawn and released when no longer used.
/// </summary>
public sealed class PictureAtlas : IDisposable
{
    private readonly AssetFolder _assets;
    private readonly EarlyPages? _early;
    private readonly GraphicsDevice _device;
    private readonly List<AtlasPage> _pages = [];
    private AtlasPlace[] _places = [];

    public PictureAtlas(GraphicsDevice device, AssetFolder assets, EarlyPages? early = null)
    {
        _early = early;
        _device = device;
        _assets = assets;
        TakeNew();
    }

    public ref readonly AtlasPlace Find(int picture)
    {
        if (picture >= _places.Length)
            TakeNew();
        return ref _places[picture];
    }

    public IEnumerable<(PageRecord Page, int Size)> Loaded =>
        _pages.Where(static page => page.Largest < AtlasPage.Sizes).Select(static page => (page.Record, page.Largest));

    public AtlasPage PageOf(int picture) => _pages[Find(picture).Page];

    /// <summary>Starts to load all requested pages that are missing, in parallel.</summary>
    public void Start()
    {
        foreach (AtlasPage page in _pages)
            page.Start();
    }

    /// <summary>Returns whether any page was loaded since the last call.</summary>
    public bool TakeArrivals()
    {
        bool hasArrived = false;
        foreach (AtlasPage page in _pages)
        {
            hasArrived |= page.HasArrived;
            page.HasArrived = false;
        }

        return hasArrived;
    }

    /// <summary>Starts a new scene. Releases all pages that were drawn neither in this scene nor in the one before.</summary>
    public void BeginScene()
    {
        foreach (AtlasPage page in _pages)
            page.BeginScene();
    }

    public void Dispose()
    {
        foreach (AtlasPage page in _pages)
            page.Dispose();
    }

    /// <summary>Adds pages that were added to the index while the game is running.</summary>
    private void TakeNew()
    {
        foreach (PageRecord page in _assets.Index.Pages.Skip(_pages.Count))
            _pages.Add(new AtlasPage(_device, _assets, page, _early));
        _places = [default, .. _assets.Index.Pictures.Select(Locate)];
    }

    private AtlasPlace Locate(PictureRecord record)
    {
        PageRecord page = _assets.Index.Pages[record.Page];
        var source = new Vector4(
            record.Pixels[0] / (float)page.Width,
            record.Pixels[1] / (float)page.Height,
            record.Pixels[2] / (float)page.Width,
            record.Pixels[3] / (float)page.Height);
        var part = new Vector4(record.Part[0], record.Part[1], record.Part[2], record.Part[3]);
        return new AtlasPlace(record.Page, source, part, new Vector2(record.Pixels[2] / part.Z, record.Pixels[3] / part.W));
    }
}
