namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Made from a TNT and a boomerang. Throws three boomerangs, and the TNT explodes in its slot.</summary>
public sealed class BlockTNTBoomerang : BlockMix
{
    public override void Run()
    {
        App.Sound.Play(SoundNames.SFX_TNT_BOOMERANG);
        for (int i = 0; i < BoomerangCount; i++)
            ThrowBoomerang();

        var tnt = (BlockTNT)BlockFactory.Instance.GetBlock(GameDefine.TNT);
        tnt.SetMatchingCode(ColourOf(GameDefine.TNT));
        TileSlot slot = SelectedSlot;
        DestroyFromTile();
        slot.AddBlock(tnt);
        tnt.Run();
    }
}
