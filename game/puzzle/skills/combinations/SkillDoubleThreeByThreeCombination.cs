namespace Gildbrook.Game.Puzzle.Skills.Combinations;

/// <summary>Two bombs. They cause eight explosions around the centre and leave a bonus bomb in it.</summary>
public sealed class SkillDoubleThreeByThreeCombination(
    Board board, BlockBase master, BlockBase slave) : CombinationSkill(board, master, slave)
{
    private const float BlastInterval = 0.06f;

    protected override IEnumerable<float> Run()
    {
        HoldBoth();
        Merge();
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_COMBINATION_DOUBLE_3X3);
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_MATCH_THREE);
        yield return Merged;

        HideBoth();
        ShowCombineEffect();
        yield return 0.4f;

        foreach ((int column, int row) in ((int, int)[])[(0, 2), (0, -2), (-2, 0), (2, 0)])
        {
            Blow(column, row);
            yield return After(BlastInterval);
        }

        Blow(-1, -1);
        Blow(-1, 1);
        Blow(1, -1);
        Blow(1, 1);
        yield return After(BlastInterval);

        TerminateBoth();
        PlaceBonusBomb();
    }

    private void Blow(int column, int row)
    {
        if (At(column, row) is { } cell)
            GameSkillManager.Instance.AddBombSkill(Board, cell, IsCarpet);
    }
}
