namespace Gildbrook.Game.Ingame.Win;

/// <summary>Draws one picture at many places. Each place lights up when the moving light reaches it.</summary>
/// <param name="moment">Determines when the light reaches a place.</param>
/// <param name="pictureScale">Scale of the pictures on the board.</param>
internal sealed class WinLight(WinMoment moment, float pictureScale) : Drawable
{
    private readonly List<Spot> _spots = [];

    public bool IsGlow { get; init; }

    /// <summary>Seconds for which each place is lit.</summary>
    public float Seconds { get; init; }

    /// <summary>Strength of the light when all places glow together at the end, 0 to 1.</summary>
    public float Afterglow { get; init; }

    public void Add(string picture, Vector2 place, float scale, float turn = 0)
    {
        Picture found = App.Current.Pictures.Get(picture);
        Matrix3x2 matrix = Matrix3x2.CreateScale(found.Size * scale * pictureScale) * Matrix3x2.CreateRotation(turn * (MathF.PI / 180));
        matrix.Translation = place;
        _spots.Add(new Spot(found, matrix, moment.DelayOf(place)));
    }

    protected override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        float now = moment.Now;
        float afterglow = Afterglow * moment.Afterglow;
        for (int i = 0; i < _spots.Count; i++)
        {
            Spot spot = _spots[i];
            float share = (now - spot.Delay) / Seconds;
            float light = share is > 0 and < 1 ? MathF.Sin(share * MathF.PI) : 0;
            light = MathF.Max(light, share > 0 ? afterglow : 0);
            if (light > 0)
                list.Add(spot.Picture, spot.Place * toScreen, Tint.Fade(light), IsGlow);
        }
    }

    private readonly record struct Spot(Picture Picture, Matrix3x2 Place, float Delay);
}
