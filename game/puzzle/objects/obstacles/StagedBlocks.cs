namespace Gildbrook.Game.Puzzle.Objects.Obstacles;

/// <summary>An obstacle with a different picture for each health. The names of its clips contain the health.</summary>
public abstract class StagedBlock(E_Blocktype type, BlockPropertyBase property) : BlockBase(type, property)
{
    public override string GetIdleAnimationName() => $"{base.GetIdleAnimationName()}_{health}";

    public override string GetPopAnimationName() => $"{base.GetPopAnimationName()}_{health}";
}

/// <summary>A jelly bear in rubber bands. Each match or skill beside it breaks one.</summary>
public sealed class BoxBlock() : StagedBlock(E_Blocktype.BOX, Properties.BOX_BLOCK)
{
    public override void PlayPopAnimation()
    {
        base.PlayPopAnimation();
        GameEffectManager.Instance.AddJellyPopEffect(x, y, health);
    }
}

/// <summary>A wooden box, which can't be moved.</summary>
public sealed class WoodBlock() : StagedBlock(E_Blocktype.WOODBLOCK, Properties.WOODBLOCK_BLOCK)
{
    public override void PlayExternalPopAnimation() => GameEffectManager.Instance.AddWoodBoxPopEffect(x, y, health);
}

/// <summary>A cushion. It can fall and be swapped, and it stops lines.</summary>
public sealed class ShieldBlock() : StagedBlock(E_Blocktype.SHIELD, Properties.SHIELD_BLOCK)
{
    public override void PlayExternalPopAnimation() => GameEffectManager.Instance.AddShieldPopEffect(x, y);
}
