namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>
/// A brick. Bricks beside each other look like one wall. When a brick breaks, all connected bricks of its colour break
/// too.
/// </summary>
public abstract class BlockBrick : WearingObstacle
{
    private const float ChainSeconds = 0.1f;

    public override void OnBoardPlaced() => ShowHits();

    protected override void ShowHits() => SetIcon($"{code}{GetHP()}{(HasBrick(-1), HasBrick(1)) switch
    {
        (true, true) => "_mid",
        (true, false) => "_right",
        (false, true) => "_left",
        _ => "",
    }}");

    protected override void ShowDamage(TileSlot slot, int hp)
    {
        if (hp > 1)
            App.Sound.Play(SoundNames.SFX_BRICK_5_2);
        EffectFactory.Instance.Show("FX_BrickA", slot.Object, first: code);
    }

    protected override void Break(TileSlot slot)
    {
        App.Sound.Play(SoundNames.SFX_BRICK_1);
        TileSlot[] touching = [.. MapDataManager.Instance.getTileSlot4Dir(slot).Where(beside => beside.getBlock()?.code == code)];
        if (touching.Length > 0)
        {
            Hold hold = DropController.Instance.AddDropLockObject(this);
            BlockBoard.Instance.After(ChainSeconds, () =>
            {
                foreach (TileSlot beside in touching)
                    BreakNext(beside);
                hold.Release();
            });
        }

        Leave(slot);
    }

    private static void BreakNext(TileSlot slot)
    {
        if (slot.getBlock() is not BlockBrick brick)
            return;

        EffectFactory.Instance.Show("FX_BrickB", slot.Object, first: brick.Icon.PictureName);
        brick.Break(slot);
    }

    private bool HasBrick(int side) => MapDataManager.Instance.getTileSlot(col + side, row)?.getBlock() is BlockBrick;
}

public sealed class BlockBrickGray : BlockBrick;

public sealed class BlockBrickRed : BlockBrick;
