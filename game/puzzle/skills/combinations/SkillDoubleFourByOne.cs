namespace Gildbrook.Game.Puzzle.Skills.Combinations;

/// <summary>Two lines. They clear a cross and leave a bonus bomb in its centre.</summary>
public sealed class SkillDoubleFourByOne(Board board, BlockBase master, BlockBase slave) : CombinationSkill(board, master, slave)
{
    protected override IEnumerable<float> Run()
    {
        HoldBoth();
        Merge();
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_LINE_POP);
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_MATCH_THREE);
        yield return Merged;

        HideBoth();
        ShowCombineEffect();
        yield return 0.4f;

        GameSkillManager.Instance.AddVerticalRemoveSkill(Board, Origin, Line);
        GameSkillManager.Instance.AddHorizontalRemoveSkill(Board, Origin, Line);
        Slave.SetTerminate(iscollect: true);
        PlaceBonusBomb();
        yield return 0.2f;

        Master.SetTerminate(iscollect: true);
    }
}
