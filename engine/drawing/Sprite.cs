using System.Numerics;

namespace Gildbrook.Engine.Drawing;

/// <summary>A picture in the world, centred on its object.</summary>
public sealed class Sprite(string picture) : Drawable
{
    private Picture? _picture;

    public string PictureName
    {
        get;
        set
        {
            field = value;
            _picture = null;
        }
    } = picture;

    /// <summary>Size to stretch the picture to. Null keeps its own size.</summary>
    public Vector2? Size { get; set; }

    /// <summary>Adds the picture's light to the background instead of covering it.</summary>
    public bool IsGlow { get; set; }

    protected internal override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        if (PictureName.Length == 0)
            return;

        _picture ??= App.Pictures.Get(PictureName);
        list.Add(_picture, Matrix3x2.CreateScale(Size ?? _picture.Size) * toScreen, Tint, IsGlow);
    }
}
