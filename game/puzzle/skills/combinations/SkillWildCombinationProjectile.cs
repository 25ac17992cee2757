namespace Gildbrook.Game.Puzzle.Skills.Combinations;

/// <summary>A beam that turns a block into a special, or hits its cover.</summary>
public sealed class SkillWildCombinationProjectile(Board board, Vector2 start, BlockBase target, E_Blocktype combinedtype, bool iscarpet)
    : SteppedSkill(board)
{
    private const float FlightTime = 0.7f;
    private const float ArrivalDelay = 0.1f;

    /// <summary>Seconds in which the rest of the beam moves into the block.</summary>
    private const float SinkTime = 0.3f;

    private PoolItemContainer _beam;

    public override void Destroy() => _beam.Release();

    protected override IEnumerable<float> Run()
    {
        _beam = GameEffectManager.Take("WILDTARGETLASER", start.X, start.Y);
        _beam.Skin.LocalRotation = MathF.Atan2(target.y - start.Y, target.x - start.X) * 180 / MathF.PI;
        _beam.Skin.TweenLocalPosition(new Vector3(target.x, target.y, 0), FlightTime).Ease(Ease.OutCirc);
        _beam.Skin.TweenScale(0, SinkTime).Ease(Ease.InQuad).Delay(FlightTime + ArrivalDelay - SinkTime);
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_WILD_TARGETING);
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_MATCH_THREE);
        yield return After(FlightTime + ArrivalDelay);

        _beam.Release();
        if (target.boardcell is not { } cell)
            yield break;

        if (cell.IsPoppable)
        {
            BlockBase old = cell.block!;
            old.SetPopByETC();
            if (old.health == 0)
                Replace(cell);
        }

        if (iscarpet)
            cell.LayCarpet();
    }

    /// <summary>Replaces the block. The old one was counted when it lost its health.</summary>
    private void Replace(BoardCell cell)
    {
        if (GameBoardManager.Instance.AllocBlock(combinedtype, null) is not { } special)
            return;

        cell.Replace(special);
        GameEffectManager.Instance.AddWildTargetPopEffect(cell.displayX, cell.displayY);
        special.PlayCountdownAnimaiton();
    }
}
