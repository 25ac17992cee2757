namespace Gildbrook.Game.Puzzle.Objects.Obstacles;

/// <summary>An obstacle that looks different for each hit that it can still take: its clips carry its health.</summary>
public abstract class StagedBlock(E_Blocktype type, BlockPropertyBase property) : BlockBase(type, property)
{
    public override string GetIdleAnimationName() => $"{base.GetIdleAnimationName()}_{health}";

    public override string GetPopAnimationName() => $"{base.GetPopAnimationName()}_{health}";
}

/// <summary>A jelly bear in rubber bands: a match or a skill beside it snaps one.</summary>
public sealed class BoxBlock() : StagedBlock(E_Blocktype.BOX, Properties.BOX_BLOCK)
{
    public override void PlayPopAnimation()
    {
        base.PlayPopAnimation();
        GameEffectManager.Instance.AddJellyPopEffect(x, y, health);
    }
}

/// <summary>Stands where it is until it is broken.</summary>
public sealed class WoodBlock() : StagedBlock(E_Blocktype.WOODBLOCK, Properties.WOODBLOCK_BLOCK)
{
    public override void PlayExternalPopAnimation() => GameEffectManager.Instance.AddWoodBoxPopEffect(x, y, health);
}

/// <summary>Falls and swaps like a block, and stops lines.</summary>
public sealed class ShieldBlock() : StagedBlock(E_Blocktype.SHIELD, Properties.SHIELD_BLOCK)
{
    public override void PlayExternalPopAnimation() => GameEffectManager.Instance.AddShieldPopEffect(x, y);
}
