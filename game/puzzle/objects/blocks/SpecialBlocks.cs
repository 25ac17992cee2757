namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>Clears its column or its row.</summary>
public sealed class LineBlock(E_Blocktype type, SpecialBlockPropertyBase property) : SpecialBlockBase(type, property);

/// <summary>Destroys the cells around it when it leaves its own.</summary>
public sealed class BombBlock() : SpecialBlockBase(E_Blocktype.BOMB, Properties.BOMB_BLOCK);

/// <summary>Sends a plane to the target that helps the player most.</summary>
public sealed class BoomerangBlock() : SpecialBlockBase(E_Blocktype.BOOMERANG, Properties.BOOMERANG_BLOCK);

/// <summary>Created by some combinations. The engine activates it before the next turn.</summary>
public sealed class BonusBombBlock(E_Blocktype type, SpecialBlockPropertyBase property) : SpecialBlockBase(type, property)
{
    /// <summary>Whether the explosion pushes the blocks around it. Only set by developers' tools.</summary>
    public bool Pushes { get; set; }

    protected override bool AppearsSilently => true;

    public override void SetPopByEngine() => SetPop(affectnear: false, byskill: false);
}
