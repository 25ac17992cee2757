namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>Clears its column or its row.</summary>
public sealed class LineBlock(E_Blocktype type, SpecialBlockPropertyBase property) : SpecialBlockBase(type, property);

/// <summary>Blows up the cells around it as it leaves its own.</summary>
public sealed class BombBlock() : SpecialBlockBase(E_Blocktype.BOMB, Properties.BOMB_BLOCK);

/// <summary>Sends a plane to whatever helps most.</summary>
public sealed class BoomerangBlock() : SpecialBlockBase(E_Blocktype.BOOMERANG, Properties.BOOMERANG_BLOCK);

/// <summary>What some combinations leave behind. Only the engine sets it off, before the next turn.</summary>
public sealed class BonusBombBlock(E_Blocktype type, SpecialBlockPropertyBase property) : SpecialBlockBase(type, property)
{
    /// <summary>The blocks behind its blast give way. Only developers make it so.</summary>
    public bool Pushes { get; set; }

    protected override bool AppearsSilently => true;

    public override void SetPopByEngine() => SetPop(affectnear: false, byskill: false);
}
