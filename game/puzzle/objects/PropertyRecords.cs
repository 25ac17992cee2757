namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>What all objects of a kind share. Animation words are put behind the prefix.</summary>
public record BoardObjectPropertyBase
{
    /// <summary>The name of the template that shows the kind.</summary>
    public string skinnamebase { get; init; } = "";
    public string iconnamebase { get; init; } = "";
    public string animation_prefix { get; init; } = "";
    public string animation_idle { get; init; } = "IDLE";
    public string animation_pop { get; init; } = "POP";
    public string animation_make { get; init; } = "MAKE";
    public string animation_bounce { get; init; } = "BOUNCE";
    public string animation_hint { get; init; } = "HINT";

    /// <summary>Played on a block that a rainbow has chosen.</summary>
    public string animation_countdown { get; init; } = "WILD";

    /// <summary>The idle clip stands still at its first moment.</summary>
    public bool isStaticIdle { get; init; } = true;
    public int default_color { get; init; }

    /// <summary>Health.</summary>
    public int default_level { get; init; } = 1;
    public int default_distance { get; init; }
}

/// <summary>What goals can ask for: blocks and covers.</summary>
public abstract record PiecePropertyBase : BoardObjectPropertyBase
{
    /// <summary>Shown for the kind by goals, spouts and flights. Empty only for what none of them ever names.</summary>
    public required string GoalPicture { get; init; }

    /// <summary>For kinds that look different by colour.</summary>
    public Func<int, string>? ColoredGoalPicture { get; init; }
    public E_SoundType SFX_POP { get; init; }
    public bool isSingleHammerable { get; init; }
}

public record BlockPropertyBase : PiecePropertyBase
{
    public required Func<BlockBase> Make { get; init; }
    public E_SoundType SFX_MAKE { get; init; }
    public E_SoundType SFX_BOUNCE { get; init; }
    public bool isPreventCarpet { get; init; } = true;
    public bool isJackInTheBoxable { get; init; } = true;
    public bool isShufflable { get; init; }
    public bool isDroppable { get; init; }
    public bool isSwappable { get; init; }
    public bool isMatchable { get; init; }
    public bool isPoppable { get; init; } = true;

    /// <summary>May be swapped without making a match.</summary>
    public bool isSwapForced { get; init; }

    /// <summary>Its pop reaches the four neighbours.</summary>
    public bool isPopAffectNear { get; init; }
    public bool isAffectableByNear { get; init; }
    public bool isAffectableByNearPoppedBySkill { get; init; }

    /// <summary>Its pop reaches the cover of its tile.</summary>
    public bool isPopAffectTile { get; init; }
    public bool IsObstacle { get; init; }

    /// <summary>A collected one flies to its goal.</summary>
    public bool IsCollectEffect { get; init; }

    /// <summary>Seconds on top of the usual pop.</summary>
    public float extraPopDelay { get; init; }
}

public sealed record SpecialBlockPropertyBase : BlockPropertyBase
{
    public bool isActivatableByDoubleClick { get; init; }

    /// <summary>Its skill starts when the pop ends instead of when it begins.</summary>
    public bool isPostAffect { get; init; }
}

public sealed record TilePropertyBase : BoardObjectPropertyBase;

public sealed record TileLayeredPropertyBase : PiecePropertyBase
{
    public required Func<TileLayeredBase> Make { get; init; }
    public bool isPoppable { get; init; }
}

public sealed record BlockLayeredPropertyBase : PiecePropertyBase
{
    public required Func<BlockLayeredBase> Make { get; init; }
    public bool isPreventDrop { get; init; }
    public bool isPreventSwap { get; init; }
    public bool isPreventMatch { get; init; }
    public bool isAffectableByNear { get; init; }
    public bool isAffectableByNearPoppedBySkill { get; init; }
    public bool IsCollectEffect { get; init; }
}
