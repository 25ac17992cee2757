namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Made from two UFOs. Hits every cell of the board, from its own cell outwards.</summary>
public sealed class BlockUFOX2 : BlockMix
{
    private const float GatherSeconds = 3.283f;
    private const float SecondsPerSquare = 0.01f;
    private const float HitLock = 2;

    public override void Run()
    {
        TileSlot centre = SelectedSlot;
        App.Sound.Play(SoundNames.SFX_WILDX2);
        BlockBoard.Instance.Shaker.Shake(ShakeType.UFO_X_UFO);
        EffectFactory.Instance.Show(
            "FX_Block_WxWAction",
            BlockBoard.Instance.Object,
            centre.Place,
            $"Block_WxWAction_{(centre.row == SubSlot.row ? "LR" : "UD")}");
        Later(GatherSeconds, () => Annihilate(centre));
    }

    private void Annihilate(TileSlot centre)
    {
        bool paints = MapDataManager.Instance.IsSplashTile(centre);
        float last = 0;
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
        {
            if (slot.IsSleep)
                continue;

            float seconds = Vector2.DistanceSquared(slot.Place, centre.Place) * SecondsPerSquare;
            last = Math.Max(last, seconds);
            slot.LockByTime(HitLock);
            Later(seconds, () => Hit(slot, paints));
        }

        Later(last, DestroyFromTile);
    }
}
