namespace Gildbrook.Game.Puzzle.Effects;

/// <summary>How a collected piece flies to its goal: its picture, and the rise at the beginning.</summary>
public readonly record struct GoalFlight(string Template, string Clip = "")
{
    /// <summary>Offset from the middle of the piece, in world units.</summary>
    public Vector2 Offset { get; init; }

    /// <summary>Duration of the rise, or 0 for a piece that flies at once.</summary>
    public float RiseTime { get; init; }

    /// <summary>Seconds before the flight, including the rise.</summary>
    public float Delay { get; init; }

    /// <summary>Scale at the end of the rise.</summary>
    public float RaisedScale { get; init; } = GameEngineConfig.TEST_SCALE;
    public float EndScale { get; init; } = GameEngineConfig.TEST_SCALE;

    /// <summary>False for a piece that was counted when it left the board.</summary>
    public bool IsCountedOnLanding { get; init; } = true;
}

/// <summary>Starts the flights of collected pieces to the panels of the goals.</summary>
public static class GoalFlights
{
    private const float Delay = 0.6f;
    private const float RaisedScale = 1.2f;

    /// <summary>Position of each cake on its plate in board units, by the remaining health of the plate.</summary>
    private static readonly Vector2[] _cakes =
    [
        new(60, 25),
        new(20, 25),
        new(-20, 25),
        new(-60, 25),
        new(48, -35),
        new(0, -35),
        new(-48, -35),
    ];

    public static void Start(CollectData goal, AbstractGameBoardObject piece)
    {
        GameSceneEffectManager.Instance.AddCollectThrow(goal, piece.GetWorldPosition(), FlightOf(goal, piece));
        (piece as NormalBlock)?.PlayCollectAnimation();
    }

    /// <param name="columns">Width of the gold bar in cells.</param>
    public static void StartHiddenObject(CollectData goal, Vector2 start, int columns, int rows)
    {
        GameSoundManager.PlaySFX(E_SoundType.OBSTACLE_HIDDEN_COLLECT);
        string clip = $"HIDDENPOP_{columns}X{rows}";
        // A bar without a picture for its size flies as the smallest one.
        if (BoardTemplates.Figures["HIDDEN"].FindClip(clip) is null)
            clip = "HIDDENPOP_1X1";
        GameSceneEffectManager.Instance.AddCollectThrow(goal, start, Lift("HIDDEN", clip) with
        {
            EndScale = GameEngineConfig.TEST_SCALE / Math.Min(columns, rows),
        });
    }

    private static GoalFlight FlightOf(CollectData goal, AbstractGameBoardObject piece) => piece switch
    {
        BlockBase { type: E_Blocktype.BRINGDOWN } => new GoalFlight("BRINGDOWN", BlockColors.BringdownClip(piece.color, "GOAL"))
        {
            RiseTime = 0.4f,
            Delay = Delay,
            EndScale = 0.2f,
        },
        BlockBase { type: E_Blocktype.JACKINTHEBOX } => Lift("TRUCK", "TRUCKGOAL"),
        BlockBase { type: E_Blocktype.BOX } => LiftBear(),
        SlimeBlockLayered => LiftBear() with { IsCountedOnLanding = false },
        BlockBase { type: E_Blocktype.BIGPLATE } =>
            Lift("BIGPLATE", "GOAL") with { Offset = _cakes.ElementAtOrDefault(piece.health) * GameEngineConfig.TEST_SCALE },
        NormalBlock => new GoalFlight($"{GoalIcons.TemplatePrefix}NORMAL_{piece.color}", GoalIcons.FlyClip),
        _ => new GoalFlight(GoalIcons.TemplateOf(goal), GoalIcons.FlyClip),
    };

    private static GoalFlight LiftBear() => Lift("JELLY", "JELLYGOAL") with { RaisedScale = 1.1f };

    private static GoalFlight Lift(string template, string clip) =>
        new(template, clip) { RiseTime = Delay, Delay = Delay, RaisedScale = RaisedScale, EndScale = 0.5f };
}
