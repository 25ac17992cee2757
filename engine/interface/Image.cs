using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// A picture that fills its box. Its borders, if it has any, are not stretched. It blocks the pointer for everything
/// behind it, unless <see cref="TakesPointer"/> is off.
/// </summary>
public sealed class Image(string picture = "") : BoxDrawable, IPointerSurface
{
    private Picture? _picture;

    /// <summary>
    /// Name of the picture. Empty shows nothing, but the image still blocks the pointer. Use
    /// <see cref="Picture.White"/> for an area of one colour.
    /// </summary>
    public string PictureName
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            _picture = null;
            if (IsAdded)
                OfferSize();
        }
    } = picture;

    public bool TakesPointer { get; set; } = true;

    public bool IsMirrored { get; set; }

    /// <summary>Adds the picture's light to the background instead of covering it.</summary>
    public bool IsGlow { get; set; }

    /// <summary>
    /// The part of the box that is filled from the left, 0 to 1. A picture with borders never gets narrower than those.
    /// </summary>
    public float Filled { get; set; } = 1;

    /// <summary>
    /// Minimum alpha at which the picture blocks the pointer. Only for a picture without borders that fills its box.
    /// </summary>
    public float SolidFrom { get; set; }

    /// <summary>Fits the picture into the box without changing its proportions.</summary>
    public bool KeepsShape { get; set; }

    /// <summary>Sets the size of the box to that of the picture.</summary>
    public void SetNativeSize()
    {
        if (Find() is { } found)
            Box.Size = found.Size;
    }

    public bool Covers(Vector2 worldPoint) =>
        Box.Contains(worldPoint) && (SolidFrom <= 0 || Find() is not { } found || AlphaAt(found, worldPoint) >= SolidFrom);

    protected internal override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        if (Filled <= 0 || Find() is not { } found)
            return;

        Rect rect = KeepsShape ? Fit(Box.Rect, found.Size) : Box.Rect;
        Matrix3x2 place = IsMirrored ? Mirror(rect) * toScreen : toScreen;
        if (found.Borders != Vector4.Zero)
            DrawPlate(list, found, rect, place);
        else
            DrawPart(list, found, rect, place);
    }

    private protected override void OnAdded() => OfferSize();

    private void OfferSize()
    {
        if (Object is Box box && Find() is { } found)
            box.TakeSizeOf(found.Size);
    }

    private Picture? Find() => PictureName.Length == 0 ? null : _picture ??= Object.App.Pictures.Get(PictureName);

    private float AlphaAt(Picture picture, Vector2 worldPoint)
    {
        Rect rect = Box.Rect;
        Vector2 share = (Box.ToLocal(worldPoint) - rect.Min) / rect.Size;
        return App.Options.Pictures.AlphaAt(picture, new Vector2(IsMirrored ? 1 - share.X : share.X, 1 - share.Y));
    }

    private void DrawPart(DrawList list, Picture picture, Rect rect, in Matrix3x2 toScreen)
    {
        float share = Math.Min(Filled, 1);
        Rect part = rect with { Max = new Vector2(rect.Min.X + (rect.Size.X * share), rect.Max.Y) };
        list.Add(picture, Cover(part) * toScreen, Tint, new Vector4(0, 0, share, 1), IsGlow);
    }

    private void DrawPlate(DrawList list, Picture picture, Rect rect, in Matrix3x2 toScreen)
    {
        Vector4 borders = picture.Borders;
        float width = Math.Max(rect.Size.X * Math.Min(Filled, 1), Math.Min(borders.X + borders.Z, rect.Size.X));
        // Borders that don't fit are shrunk, so that they don't overlap.
        float shrinkX = Math.Min(1, width / Math.Max(borders.X + borders.Z, 1));
        float shrinkY = Math.Min(1, rect.Size.Y / Math.Max(borders.Y + borders.W, 1));
        float right = rect.Min.X + width;
        ReadOnlySpan<float> x = [rect.Min.X, rect.Min.X + (borders.X * shrinkX), right - (borders.Z * shrinkX), right];
        ReadOnlySpan<float> y = [rect.Max.Y, rect.Max.Y - (borders.Y * shrinkY), rect.Min.Y + (borders.W * shrinkY), rect.Min.Y];
        ReadOnlySpan<float> u = [0, borders.X / picture.Size.X, 1 - (borders.Z / picture.Size.X), 1];
        ReadOnlySpan<float> v = [0, borders.Y / picture.Size.Y, 1 - (borders.W / picture.Size.Y), 1];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var part = new Rect(new Vector2(x[column], y[row + 1]), new Vector2(x[column + 1], y[row]));
                if (part.Size.X <= 0 || part.Size.Y <= 0)
                    continue;

                var source = new Vector4(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]);
                list.Add(picture, Cover(part) * toScreen, Tint, source, IsGlow);
            }
        }
    }

    private static Matrix3x2 Mirror(Rect rect) => new(-1, 0, 0, 1, 2 * rect.Centre.X, 0);

    private static Rect Fit(Rect rect, Vector2 size)
    {
        float scale = Math.Min(rect.Size.X / size.X, rect.Size.Y / size.Y);
        Vector2 half = size * scale / 2;
        return new Rect(rect.Centre - half, rect.Centre + half);
    }
}
