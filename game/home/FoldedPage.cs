namespace Gildbrook.Game.Home;

/// <summary>A sheet of paper as large as the screen, folded back along a diagonal. The folded part shows its back.</summary>
public sealed class FoldedPage : Drawable
{
    /// <summary>Height of the strips from which the fold is made. Small enough to look smooth.</summary>
    private const float StripHeight = 4;

    private const float Slant = -0.62f;
    private const float FoldWidth = 160;

    private static readonly Vector2 _across = new(MathF.Cos(Slant), MathF.Sin(Slant));
    private static readonly Vector2 _half = new(Screen.Width / 2, Screen.Height / 2);
    private static readonly float _reach = Vector2.Dot(Vector2.Abs(_across), _half);
    private static readonly Matrix3x2 _shadowShift = Matrix3x2.CreateTranslation(-16, -22);
    private static readonly Color _shadow = Color.Hex("#0E2E6238");
    private static readonly Color _paper = Color.Hex("#D9E6F2");

    /// <summary>Pictures drawn on the page, from back to front. Each fills it.</summary>
    public string[] Pictures { get; set; } = [];

    /// <summary>0 is hidden at the upper left, 1 covers the screen.</summary>
    public float Unfolded { get; set; }

    protected override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        Picture plain = App.Pictures.Get(Picture.White);
        float fold = ((2 * Unfolded) - 1) * _reach;
        Matrix3x2 back = MirrorAt(fold) * toScreen;
        foreach (string picture in Pictures)
            AddPart(list, App.Pictures.Get(picture), Color.White, toScreen, fold, isFolded: false);
        AddPart(list, plain, _shadow, back * _shadowShift, fold, isFolded: true);
        AddPart(list, plain, _paper, back, fold, isFolded: true, overlap: 1);
        foreach (string picture in Pictures)
            AddPart(list, App.Pictures.Get(picture), Color.White.Fade(0.14f), back, fold, isFolded: true);
        var along = new Matrix3x2(
            -_across.X * FoldWidth,
            -_across.Y * FoldWidth,
            _across.Y * 2 * _reach,
            -_across.X * 2 * _reach,
            _across.X * fold,
            _across.Y * fold);
        list.Add(App.Pictures.Get("blueprint_fold"), along * toScreen, Color.White);
    }

    private static Matrix3x2 MirrorAt(float fold)
    {
        (float x, float y) = (_across.X, _across.Y);
        return new Matrix3x2(1 - (2 * x * x), -2 * x * y, -2 * x * y, 1 - (2 * y * y), 2 * fold * x, 2 * fold * y);
    }

    /// <summary>Draws the part on one side of the fold.</summary>
    /// <param name="overlap">Overlap of the strips. Needed for a single colour, which would show gaps when rotated.</param>
    private static void AddPart(
        DrawList list,
        Picture picture,
        Color tint,
        in Matrix3x2 place,
        float fold,
        bool isFolded,
        float overlap = 0)
    {
        for (float top = _half.Y; top > -_half.Y; top -= StripHeight)
        {
            float y = top - (StripHeight / 2);
            float cut = Math.Clamp((fold - (_across.Y * y)) / _across.X, -_half.X, _half.X);
            (float left, float right) = isFolded ? (cut, _half.X) : (-_half.X, cut);
            if (right <= left)
                continue;

            var source = new Vector4(
                (left + _half.X) / Screen.Width,
                (_half.Y - top) / Screen.Height,
                (right - left) / Screen.Width,
                StripHeight / Screen.Height);
            list.Add(picture, new Matrix3x2(right - left, 0, 0, StripHeight + overlap, (left + right) / 2, y) * place, tint, source);
        }
    }
}
