namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>
/// Replaces ordinary blocks with the specials of the chosen start boosters, one after another. A special without a
/// suitable block waits for the end of the next move.
/// </summary>
public sealed class SkillApplyBooster(Board board) : SteppedSkill(board)
{
    private const float Interval = 0.15f;

    private readonly GameState _state = GameState.Instance;

    protected override IEnumerable<float> Run()
    {
        TakeBoosters();
        E_Blocktype[] waiting = [.. _state.boosters];
        _state.boosters.Clear();
        if (waiting.Length > 0)
            yield return Interval;

        foreach (E_Blocktype kind in waiting)
        {
            if (TryPlace(kind))
                yield return Interval;
            else
                _state.boosters.Add(kind);
        }
    }

    private void TakeBoosters()
    {
        if (_state.booster_1)
            _state.boosters.AddRange([E_Blocktype.VERTICAL, E_Blocktype.BOMB]);
        if (_state.booster_3)
            _state.boosters.AddRange([E_Blocktype.BOOMERANG, E_Blocktype.BOOMERANG]);
        if (_state.booster_2)
            _state.boosters.Add(E_Blocktype.RAINBOW);
        _state.booster_1 = _state.booster_2 = _state.booster_3 = false;
        _state.boosterApplied = true;
    }

    private bool TryPlace(E_Blocktype kind)
    {
        List<BlockBase> candidates = Board.GetNormalBlocksWithNoObstacle();
        if (candidates.Count == 0 || GameBoardManager.Instance.AllocBlock(kind, null) is not { } special)
            return false;

        BoardCell cell = candidates[App.Current.RulesRandom.Next(candidates.Count)].boardcell!;
        cell.Replace(special);
        GameEffectManager.Instance.AddBoosterArrivalEffect(cell.displayX, cell.displayY);
        GameEffectManager.Instance.AddSpecialBlockMergeEffect(cell.displayX, cell.displayY);
        return true;
    }
}
