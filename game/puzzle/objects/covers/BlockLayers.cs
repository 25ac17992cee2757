namespace Gildbrook.Game.Puzzle.Objects.Covers;

/// <summary>Lets its block fall and match, but not be swapped.</summary>
public sealed class IceBlockLayered() : BlockLayeredBase(E_BlockLayeredType.ICE, Properties.ICE_BLOCKLAYERED)
{
    protected override string BounceAnimationName => $"{base.BounceAnimationName}_{health}";

    protected override void PlayExternalPopAnimation() => GameEffectManager.Instance.AddIcePopEffect(x, y);
}

/// <summary>Ropes that let their block match in its place only.</summary>
public sealed class SpringJailBlockLayered() : BlockLayeredBase(E_BlockLayeredType.SPRINGJAIL, Properties.ROPE_BLOCKLAYERED)
{
    protected override void PlayPopAnimation()
    {
        base.PlayPopAnimation();
        GameEffectManager.Instance.AddRopeLayeredPopEffect(x, y);
    }
}

/// <summary>Glues its block down; matches and skills beside it take it off.</summary>
public sealed class SlimeBlockLayered() : BlockLayeredBase(E_BlockLayeredType.SLIME, Properties.SLIME_BLOCKLAYERED)
{
    protected override void PlayPopAnimation()
    {
        base.PlayPopAnimation();
        GameEffectManager.Instance.AddJellyPopEffect(x, y, health);
    }
}
