namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>The coloured block that matches.</summary>
public sealed class NormalBlock() : BlockBase(E_Blocktype.NORMAL, Properties.NORMAL_BLOCK)
{
    public override void SetParam(GameBoardObjectParameter? param)
    {
        base.SetParam(param);
        if (color <= 0)
            color = State.PickColorFromDropTable();
    }

    public override void SetSkin()
    {
        base.SetSkin();
        RefreshSkin();
    }

    public override void RefreshSkin() => Figure?.Skin = BlockColors.SkinOf(color);

    /// <summary>It flies off to a goal: nothing of it stays behind.</summary>
    public void PlayCollectAnimation() => PlayOnce("COLLECT");

    public override void PlayExternalPopAnimation()
    {
        if (health == 0)
            GameEffectManager.Instance.AddNormalPopEffect(x, y, color);
    }
}
