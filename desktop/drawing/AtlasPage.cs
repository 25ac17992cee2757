using Gildbrook.Contract.Assets;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Gildbrook.Desktop.Drawing;

/// <summary>
/// A page in full, half, quarter … size, each as a separate texture. A picture is drawn with the size nearest to its
/// size on the screen. That takes half the work of blending two sizes, and unused sizes need no memory.
/// </summary>
public sealed class AtlasPage(GraphicsDevice device, AssetFolder assets, PageRecord record, EarlyPages? early) : IDisposable
{
    /// <summary>Number of sizes. Smaller ones would hardly be visible.</summary>
    public const int Sizes = 4;

    /// <summary>Number of scenes for which a size stays loaded after its last use, so that returning is fast.</summary>
    private const int KeptScenes = 1;

    private readonly Texture2D?[] _textures = new Texture2D?[Sizes];

    /// <summary>The largest loaded size. All smaller ones are loaded too.</summary>
    private int _largest = Sizes;
    private int _wanted = Sizes;

    /// <summary>The largest size that was drawn in this scene.</summary>
    private int _shown = Sizes;
    private Task<byte[][]>? _reading;

    /// <summary>Number of sizes that are already uploaded completely.</summary>
    private int _finished;

    /// <summary>Number of uploaded rows of the next size.</summary>
    private int _rows;

    /// <summary>Number of scenes since the largest size was last drawn.</summary>
    private int _scenesUnseen;

    public PageRecord Record => record;

    /// <summary>The largest loaded size, as the number of halvings. <see cref="Sizes"/> when none is loaded.</summary>
    public int Largest => _largest;

    /// <summary>True when the page was loaded since the last call of <see cref="PictureAtlas.TakeArrivals"/>.</summary>
    public bool HasArrived { get; set; }

    /// <summary>Decompresses some sizes on another thread, the largest one first.</summary>
    public static Task<byte[][]> Read(AssetFolder assets, PageRecord page, int from, int to) =>
        Task.Run(() => SmallerCopies.Make(assets.ReadPixels(page), page.Width, page.Height, from, to));

    /// <summary>
    /// Returns the texture for a size, given as the number of halvings. Until it is loaded, another loaded size is
    /// returned.
    /// </summary>
    public Texture2D? TextureOf(int size) => _largest == Sizes ? null : _textures[Math.Max(size, _largest)];

    public bool Has(int size) => size >= _largest;

    /// <summary>Requests a size. <see cref="Start"/> then loads it.</summary>
    public void Want(int size)
    {
        if (size <= _largest)
            _scenesUnseen = 0;
        _shown = Math.Min(_shown, size);
        _wanted = Math.Min(_wanted, size);
    }

    /// <summary>Starts to load the requested size on another thread.</summary>
    public void Start()
    {
        if (_reading is null && _wanted < _largest)
            _reading = early?.Take(record) ?? Read(assets, record, _wanted, _largest);
    }

    /// <summary>Returns false while the page is being loaded. Waiting for it makes the first frame complete.</summary>
    /// <param name="pixels">Number of pixels that may still be uploaded before this frame.</param>
    public bool Load(int size, bool waits, ref int pixels)
    {
        while (!Has(size))
        {
            Start();
            if (pixels <= 0 || (!waits && !_reading!.IsCompleted))
                return false;

            Upload(_reading!.GetAwaiter().GetResult(), size, ref pixels);
        }

        return true;
    }

    public void BeginScene()
    {
        if (_reading is not { IsCompleted: false } && ++_scenesUnseen > KeptScenes)
            ReleaseAbove(_shown);
        _shown = Sizes;
    }

    public void Dispose() => ReleaseAbove(Sizes);

    /// <summary>Releases all sizes larger than this one.</summary>
    private void ReleaseAbove(int size)
    {
        foreach (ref Texture2D? texture in _textures.AsSpan(0, size))
        {
            texture?.Dispose();
            texture = null;
        }

        (_largest, _wanted) = (size, size);
        (_reading, _finished, _rows) = (null, 0, 0);
    }

    /// <summary>Uploads the smallest size first, since it can stand in for the larger ones.</summary>
    private void Upload(byte[][] copies, int wanted, ref int pixels)
    {
        while (_finished < copies.Length && !Has(wanted) && pixels > 0)
        {
            int size = _largest - 1;
            int width = Math.Max(record.Width >> size, 1);
            int height = Math.Max(record.Height >> size, 1);
            Texture2D texture = _textures[size] ??= new Texture2D(device, width, height);
            int rows = Math.Min(height - _rows, ((pixels - 1) / width) + 1);
            texture.SetData(0, new Rectangle(0, _rows, width, rows), copies[^(_finished + 1)], _rows * width * 4, rows * width * 4);
            pixels -= rows * width;
            _rows += rows;
            if (_rows < height)
                return;

            _rows = 0;
            _finished++;
            _largest = size;
        }

        if (_finished == copies.Length)
            (_reading, _finished, HasArrived) = (null, 0, true);
    }
}
