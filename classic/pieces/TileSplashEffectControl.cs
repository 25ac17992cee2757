namespace Gildbrook.Classic.Pieces;

/// <summary>The position of a painted cell among the painted cells around it.</summary>
public enum SPLASH_LOCATION_TYPE
{
    ONLY = 0,
    BRIDGE = 1,
    TOP = 2,
    MID = 3,
    BOTTOM = 4,
}

/// <summary>Plays an effect in which paint runs into a cell from several sides, one after another.</summary>
public static class TileSplashEffectControl
{
    private const float BetweenSides = 0.15f;
    private const float LastSeconds = 0.2f;

    public static void Play(SPLASH_LOCATION_TYPE type, TileSplash ownerSplash)
    {
        var created = new List<Effector>();
        string sides = GetTriggerOrdersByType(type);
        ownerSplash.Icon.IsVisible = false;
        for (int i = 0; i < sides.Length; i++)
        {
            string trigger = $"FloorTile_{sides[i]}";
            ownerSplash.After(i * BetweenSides, () =>
            {
                Effector effect = EffectFactory.Instance.GetEffectByName("FX_FloorTile", ownerSplash.Object);
                effect.Play(trigger);
                created.Add(effect);
            });
        }

        BlockBoard.Instance.After(((sides.Length - 1) * BetweenSides) + LastSeconds, () =>
        {
            ownerSplash.Icon.IsVisible = true;
            created.ForEach(EffectFactory.Instance.ReturnEffect);
        });
    }

    public static SPLASH_LOCATION_TYPE FindType(TileSlot slot)
    {
        return (IsPainted(0, 1), IsPainted(0, -1)) switch
        {
            (true, true) => SPLASH_LOCATION_TYPE.MID,
            (true, false) => SPLASH_LOCATION_TYPE.BOTTOM,
            (false, true) => SPLASH_LOCATION_TYPE.TOP,
            _ when IsPainted(-1, 0) && IsPainted(1, 0) => SPLASH_LOCATION_TYPE.BRIDGE,
            _ => SPLASH_LOCATION_TYPE.ONLY,
        };

        bool IsPainted(int column, int row) =>
            MapDataManager.Instance.getTileSlot(slot.col + column, slot.row + row)?.ConnectedTile is TileSplash;
    }

    /// <summary>Returns the sides from which paint runs in, in their order: R is right, L left, U up, D down.</summary>
    private static string GetTriggerOrdersByType(SPLASH_LOCATION_TYPE type) => type switch
    {
        SPLASH_LOCATION_TYPE.BRIDGE => "L",
        SPLASH_LOCATION_TYPE.TOP => "RUL",
        SPLASH_LOCATION_TYPE.MID => "RL",
        SPLASH_LOCATION_TYPE.BOTTOM => "RD",
        _ => "RUD",
    };
}
