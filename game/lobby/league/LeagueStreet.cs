namespace Gildbrook.Game.Lobby.League;

/// <summary>A picture of the six houses of the league, with the crest of each tier below its house.</summary>
internal sealed class LeagueStreet : Box
{
    private const float PictureWidth = 960;
    private const float PictureHeight = 260;
    private const float CrestSize = 84;
    private const float CrestY = -104;

    /// <summary>Horizontal positions of the houses, relative to the middle of the picture.</summary>
    private static readonly float[] _houses = [-398, -238, -80, 78, 238, 396];

    private readonly float _scale;

    public LeagueStreet(float width, int openTiers)
        : base("Street", size: (width, width * PictureHeight / PictureWidth))
    {
        _scale = width / PictureWidth;
        Add(new WindowStage("league_street", size: (Size.X, Size.Y)));
        Crests = new Box[TierPictures.Count];
        for (int tier = 0; tier < Crests.Length; tier++)
        {
            Box crest = TierPictures.Make(tier, CrestSize * _scale, openTiers);
            crest.At = new Vector2(FindHouse(tier), CrestY * _scale);
            Add(Crests[tier] = crest);
        }
    }

    public Box[] Crests { get; }

    /// <summary>Returns the horizontal position of a tier's house, relative to the middle of the picture.</summary>
    public float FindHouse(int tier) => _houses[tier] * _scale;
}
