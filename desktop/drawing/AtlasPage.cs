using Gildbrook.Contract.Assets;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Gildbrook.Desktop.Drawing;

/// <summary>
/// A page at full, half, quarter … size, each a texture of its own: a picture takes the size nearest to its own on the
/// screen, which needs half the work of blending two, and sizes that are not seen take no memory.
/// </summary>
public sealed class AtlasPage(GraphicsDevice device, AssetFolder assets, PageRecord record, EarlyPages? early) : IDisposable
{
    /// <summary>Smaller ones would hardly be seen.</summary>
    public const int Sizes = 4;

    /// <summary>Scenes for which a size stays after it was last shown, so that coming back is quick.</summary>
    private const int KeptScenes = 1;

    private readonly Texture2D?[] _textures = new Texture2D?[Sizes];

    /// <summary>The largest size that is loaded; all smaller ones are then too.</summary>
    private int _largest = Sizes;
    private int _wanted = Sizes;

    /// <summary>The largest size that this scene has shown.</summary>
    private int _shown = Sizes;
    private Task<byte[][]>? _reading;

    /// <summary>Copies of this reading that are whole textures, and rows that the next one has.</summary>
    private int _finished;
    private int _rows;

    /// <summary>Since the largest size was last shown.</summary>
    private int _scenesUnseen;

    public PageRecord Record => record;

    /// <summary>Halvings of the largest size that is loaded; <see cref="Sizes"/> when none is.</summary>
    public int Largest => _largest;

    /// <summary>Since <see cref="PictureAtlas.TakeArrivals"/> was last asked.</summary>
    public bool HasArrived { get; set; }

    /// <summary>Unpacks some sizes on another thread, the largest first.</summary>
    public static Task<byte[][]> Read(AssetFolder assets, PageRecord page, int from, int to) =>
        Task.Run(() => SmallerCopies.Make(assets.ReadPixels(page), page.Width, page.Height, from, to));

    /// <summary>Halvings from the full size. Another size stands in until the right one is loaded, if there is any.</summary>
    public Texture2D? TextureOf(int size) => _largest == Sizes ? null : _textures[Math.Max(size, _largest)];

    public bool Has(int size) => size >= _largest;

    /// <summary>Says that a size is shown. <see cref="Start"/> then reads it.</summary>
    public void Want(int size)
    {
        if (size <= _largest)
            _scenesUnseen = 0;
        _shown = Math.Min(_shown, size);
        _wanted = Math.Min(_wanted, size);
    }

    /// <summary>Begins to read what is wanted, on another thread.</summary>
    public void Start()
    {
        if (_reading is null && _wanted < _largest)
            _reading = early?.Take(record) ?? Read(assets, record, _wanted, _largest);
    }

    /// <summary>False while the page is on its way. Waiting for it makes the first picture complete.</summary>
    /// <param name="pixels">How many may still go to the graphics card before this picture.</param>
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

    /// <summary>Keeps that size and all smaller ones.</summary>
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

    /// <summary>The smallest copy first: it stands in for the larger ones.</summary>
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
