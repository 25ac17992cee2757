namespace Gildbrook.Game.Puzzle.Objects.Covers;

/// <summary>Ice. Its block can fall and match, but not be swapped.</summary>
public sealed class IceBlockLayered() : BlockLayeredBase(E_BlockLayeredType.ICE, Properties.ICE_BLOCKLAYERED)
{
    protected override string BounceAnimationName => $"{base.BounceAnimationName}_{health}";

    protected override void PlayExternalPopAnimation() => GameEffectManager.Instance.AddIcePopEffect(x, y);
}

/// <summary>Ropes. Their block can match, but only in its cell.</summary>
public sealed class SpringJailBlockLayered() : BlockLayeredBase(E_BlockLayeredType.SPRINGJAIL, Properties.ROPE_BLOCKLAYERED)
{
    protected override void PlayPopAnimation()
    {
        base.PlayPopAnimation();
        GameEffectManager.Instance.AddRopeLayeredPopEffect(x, y);
    }
}

/// <summary>Slime. Its block can't move. Matches and skills beside it remove the slime.</summary>
public sealed class SlimeBlockLayered() : BlockLayeredBase(E_BlockLayeredType.SLIME, Properties.SLIME_BLOCKLAYERED)
{
    protected override void PlayPopAnimation()
    {
        base.PlayPopAnimation();
        GameEffectManager.Instance.AddJellyPopEffect(x, y, health);
    }
}
