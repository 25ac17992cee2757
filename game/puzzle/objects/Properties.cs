namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>One record for each kind of object on the board.</summary>
public static class Properties
{
    public static readonly BlockPropertyBase NORMAL_BLOCK = new()
    {
        skinnamebase = "NORMAL_SKEL",
        iconnamebase = "NORMAL",
        isPreventCarpet = false,
        isShufflable = true,
        isDroppable = true,
        isSwappable = true,
        isMatchable = true,
        isSingleHammerable = true,
        isPopAffectNear = true,
        isPopAffectTile = true,
        IsCollectEffect = true,
        SFX_BOUNCE = E_SoundType.BLOCK_DROP,
    };

    public static readonly SpecialBlockPropertyBase VERTICAL_BLOCK = MakeSpecial("BOMB_SKEL", "VERTICAL", "BOMB2") with
    {
        animation_idle = "IDLEVERTICAL",
        animation_pop = "POPVERTICAL",
        animation_make = "MAKEVERTICAL",
        animation_hint = "HINTVERTICAL",
        animation_countdown = "WILDVERTICAL",
        extraPopDelay = 0.2f,
    };

    public static readonly SpecialBlockPropertyBase HORIZONTAL_BLOCK = MakeSpecial("BOMB_SKEL", "HORIZONTAL", "BOMB2") with
    {
        animation_idle = "IDLEHORIZONTAL",
        animation_pop = "POPHORIZONTAL",
        animation_make = "MAKEHORIZONTAL",
        animation_hint = "HINTHORIZONTAL",
        animation_countdown = "WILDHORIZONTAL",
        extraPopDelay = 0.2f,
    };

    public static readonly SpecialBlockPropertyBase BOMB_BLOCK = MakeSpecial("BOMB_SKEL", "BOMB", "BOMB") with { isPostAffect = true };

    public static readonly SpecialBlockPropertyBase RAINBOW_BLOCK = MakeSpecial("WILD_SKEL", "WILD", "WILD") with
    {
        animation_pop = "",
        isSwapForced = false,
        isActivatableByDoubleClick = false,
    };

    public static readonly SpecialBlockPropertyBase BOOMERANG_BLOCK = MakeSpecial("WILD_SKEL", "PLANE", "PLANE") with { animation_pop = "" };

    /// <summary>Made by combinations; the engine pops it before the next turn.</summary>
    public static readonly SpecialBlockPropertyBase BONUSBOMB_BLOCK = MakeSpecial("BOMB_SKEL", "", "BONUSBOMB") with
    {
        isSwappable = false,
        isPoppable = false,
        isPopAffectNear = false,
        IsCollectEffect = false,
        isActivatableByDoubleClick = false,
    };

    public static readonly BlockPropertyBase BRINGDOWN_BLOCK = new()
    {
        skinnamebase = "BRINGDOWN",
        iconnamebase = "BRINGDOWN",
        animation_prefix = "BRINGDOWN",
        isStaticIdle = false,
        isJackInTheBoxable = false,
        isDroppable = true,
        isSwappable = true,
        IsCollectEffect = true,
        SFX_POP = E_SoundType.OBSTACLE_BRINGDOWN_POP,
    };

    public static readonly BlockPropertyBase BOX_BLOCK = MakeObstacle("JELLY", "SLIME_BEAR", "JELLYRING") with { isAffectableByNearPoppedBySkill = true };

    public static readonly BlockPropertyBase WOODBLOCK_BLOCK = MakeObstacle("WOODBOX", "WOODBLOCK", "WOODBOX");

    public static readonly BlockPropertyBase SHIELD_BLOCK = MakeObstacle("CUSION", "SHIELD", "CUSION") with { isDroppable = true, isSwappable = true };

    public static readonly BlockPropertyBase BUBBLE_BLOCK = MakeObstacle("SAND", "BUBBLE", "SAND") with
    {
        IsCollectEffect = false,
        SFX_MAKE = E_SoundType.OBSTACLE_SAND_MAKE,
        SFX_POP = E_SoundType.OBSTACLE_SAND_POP,
    };

    public static readonly BlockPropertyBase JACKINTHEBOX_BLOCK = MakeObstacle("TRUCK", "JACKINTHEBOX", "TRUCK") with
    {
        isStaticIdle = false,
        isJackInTheBoxable = false,
    };

    public static readonly BlockPropertyBase BIGPLATE_BLOCK = MakeObstacle("BIGPLATE", "BIGPLATE", "") with
    {
        isJackInTheBoxable = false,
        SFX_POP = E_SoundType.OBSTACLE_LIPSTICK_COLLECT,
        default_level = 7,
    };

    /// <summary>The colour is the group.</summary>
    public static readonly BlockPropertyBase GAMCHO_BLOCK = MakeObstacle("GAMCHO", "GAMCHO", "") with { default_color = 1 };

    public static readonly TilePropertyBase NORMAL_TILE = new() { skinnamebase = "TILE" };

    public static readonly TilePropertyBase PIPE_TILE = new() { skinnamebase = "PIPE", animation_prefix = "PIPE" };

    public static readonly TileLayeredPropertyBase SAND_TILELAYERED = new()
    {
        skinnamebase = "HIDDEN",
        animation_prefix = "HIDDENTILE",
        isPoppable = true,
        isSingleHammerable = true,
        SFX_POP = E_SoundType.OBSTACLE_GLASS_POP,
    };

    public static readonly TileLayeredPropertyBase CARPET_TILELAYERED = new()
    {
        skinnamebase = "CARPET",
        iconnamebase = "CARPET",
        animation_prefix = "CARPET",
        animation_make = "START",
    };

    public static readonly BlockLayeredPropertyBase ROPE_BLOCKLAYERED = new()
    {
        skinnamebase = "ROPE",
        iconnamebase = "ROPE",
        animation_prefix = "ROPE",
        isPreventDrop = true,
        isPreventSwap = true,
        isSingleHammerable = true,
        IsCollectEffect = true,
    };

    public static readonly BlockLayeredPropertyBase SLIME_BLOCKLAYERED = new()
    {
        skinnamebase = "JELLY",
        iconnamebase = "SLIME_BEAR",
        animation_prefix = "JELLY",
        isPreventDrop = true,
        isPreventSwap = true,
        isPreventMatch = true,
        isSingleHammerable = true,
        isAffectableByNear = true,
        isAffectableByNearPoppedBySkill = true,
    };

    public static readonly BlockLayeredPropertyBase ICE_BLOCKLAYERED = new()
    {
        skinnamebase = "ICE",
        iconnamebase = "ICE",
        animation_prefix = "ICE",
        isPreventSwap = true,
        isSingleHammerable = true,
        IsCollectEffect = true,
        SFX_POP = E_SoundType.OBSTACLE_ICE_POP,
    };

    public static BlockPropertyBase? Of(E_Blocktype kind) => kind switch
    {
        E_Blocktype.NORMAL => NORMAL_BLOCK,
        E_Blocktype.VERTICAL => VERTICAL_BLOCK,
        E_Blocktype.HORIZONTAL => HORIZONTAL_BLOCK,
        E_Blocktype.BOMB => BOMB_BLOCK,
        E_Blocktype.BONUSBOMB => BONUSBOMB_BLOCK,
        E_Blocktype.RAINBOW => RAINBOW_BLOCK,
        E_Blocktype.BOOMERANG => BOOMERANG_BLOCK,
        E_Blocktype.BRINGDOWN => BRINGDOWN_BLOCK,
        E_Blocktype.BOX => BOX_BLOCK,
        E_Blocktype.WOODBLOCK => WOODBLOCK_BLOCK,
        E_Blocktype.SHIELD => SHIELD_BLOCK,
        E_Blocktype.BUBBLE => BUBBLE_BLOCK,
        E_Blocktype.JACKINTHEBOX => JACKINTHEBOX_BLOCK,
        E_Blocktype.BIGPLATE => BIGPLATE_BLOCK,
        E_Blocktype.GAMCHO => GAMCHO_BLOCK,
        _ => null,
    };

    public static BlockLayeredPropertyBase? Of(E_BlockLayeredType kind) => kind switch
    {
        E_BlockLayeredType.SPRINGJAIL => ROPE_BLOCKLAYERED,
        E_BlockLayeredType.SLIME => SLIME_BLOCKLAYERED,
        E_BlockLayeredType.ICE => ICE_BLOCKLAYERED,
        _ => null,
    };

    public static TileLayeredPropertyBase? Of(E_TileLayeredType kind) => kind switch
    {
        E_TileLayeredType.GRASS => SAND_TILELAYERED,
        E_TileLayeredType.CARPET => CARPET_TILELAYERED,
        _ => null,
    };

    private static SpecialBlockPropertyBase MakeSpecial(string skin, string icon, string prefix) => new()
    {
        skinnamebase = skin,
        iconnamebase = icon,
        animation_prefix = prefix,
        isStaticIdle = false,
        isPreventCarpet = false,
        isDroppable = true,
        isSwappable = true,
        isSwapForced = true,
        isSingleHammerable = true,
        isPopAffectNear = true,
        isPopAffectTile = true,
        IsCollectEffect = true,
        isActivatableByDoubleClick = true,
        SFX_MAKE = E_SoundType.BLOCK_MATCH_SPECIAL,
    };

    private static BlockPropertyBase MakeObstacle(string skin, string icon, string prefix) => new()
    {
        skinnamebase = skin,
        iconnamebase = icon,
        animation_prefix = prefix,
        isSingleHammerable = true,
        isAffectableByNear = true,
        IsObstacle = true,
        IsCollectEffect = true,
    };
}
