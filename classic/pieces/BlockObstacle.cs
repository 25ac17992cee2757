namespace Gildbrook.Classic.Pieces;

public abstract class BlockObstacle : Block
{
    /// <summary>Of the last special whose wind press damaged this piece: each does so once.</summary>
    private (SpecialBlock? Piece, int Life) _lastAttacker;

    public override void OnDamageByWindPress(SpecialBlock attacker)
    {
        if (BlockCover is { } cover)
        {
            cover.OnDamageByWindPress(attacker);
            return;
        }

        if (!specData.ISWindPressure1 || _lastAttacker == (attacker, attacker.Life))
            return;

        _lastAttacker = (attacker, attacker.Life);
        OnDamageBy(attacker);
    }

    /// <summary>Gone at once: no effect, no goal.</summary>
    public override void GiveWayTo(SpecialBlock special) => ConnectedSlot?.DestroyBlock();

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _lastAttacker = default;
    }
}
