namespace Gildbrook.Game.Puzzle.Skills.Combinations;

/// <summary>
/// An alternative for two bombs, used only by developers' tools: one explosion, then a big bonus bomb in the centre.
/// </summary>
public sealed class SkillDoubleThreeByThreeCombination2(
    Board board, BlockBase master, BlockBase slave) : CombinationSkill(board, master, slave)
{
    private const float BlastTime = 0.06f;

    protected override IEnumerable<float> Run()
    {
        HoldBoth();
        Merge();
        yield return Merged;

        HideBoth();
        GameSkillManager.Instance.AddBombSkill2(Board, Origin, IsCarpet);
        yield return After(BlastTime);

        TerminateBoth();
        PlaceBonusBomb(E_Blocktype.BIGBONUSBOMB);
    }
}
