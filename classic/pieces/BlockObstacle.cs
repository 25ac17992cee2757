namespace Gildbrook.Classic.Pieces;

public abstract class BlockObstacle : Block
{
    /// <summary>The last special that damaged this piece by breaking a block beside it. Each special does so only once.</summary>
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

    /// <summary>Removes the obstacle at once, without an effect and without counting it for a goal.</summary>
    public override void GiveWayTo(SpecialBlock special) => ConnectedSlot?.DestroyBlock();

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _lastAttacker = default;
    }
}
