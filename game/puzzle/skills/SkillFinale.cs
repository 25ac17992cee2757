namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>
/// The finale of a won level: the remaining specials are activated, then each leftover move turns a block into a special,
/// faster and faster, and these are activated too. On a board with fewer blocks than moves, this is repeated.
/// </summary>
/// <param name="payMove">Called with the place of each spent move.</param>
public sealed class SkillFinale(Board board, Action<BoardCell?> payMove) : SteppedSkill(board)
{
    private const float Pause = 0.5f;
    private const float ChangeInterval = 0.5f;
    private const float Hurry = 1.08f;
    private const float PopInterval = 0.2f;
    private const float PopTime = 1;
    private const float LongestPop = 20;

    private static readonly E_Blocktype[] _prob = [E_Blocktype.HORIZONTAL, E_Blocktype.VERTICAL, E_Blocktype.BOMB, E_Blocktype.BOOMERANG];

    private readonly GameState _state = GameState.Instance;

    /// <summary>True when only the finale is still running.</summary>
    private bool IsStable =>
        Board.IsSettled
            && GameBoardManager.Instance.IsStable()
            && GameSkillManager.Instance.Skills.Count == 1
            && GameSceneEffectManager.Instance.IsStable;

    protected override IEnumerable<float> Run()
    {
        foreach (float pause in PopRemained())
            yield return pause;

        while (_state.CurrentMove > 0)
        {
            yield return Pause;
            var changed = new List<BlockBase>();
            float timeScale = 1;
            List<BlockBase> targets = Board.GetNormalBlocksWithNoObstacle();
            App.Current.RulesRandom.Shuffle(targets);
            foreach (BlockBase target in targets.Take(_state.CurrentMove))
            {
                changed.Add(Change(target.boardcell!));
                yield return ChangeInterval / timeScale;
                timeScale *= Hurry;
            }

            // No block can become a special any more, so the remaining moves are only paid.
            while (changed.Count == 0 && _state.CurrentMove > 0)
                Spend(null);

            yield return Pause;
            while (changed.Find(static special => special.IsPoppableState) is { } next)
            {
                next.SetPopByFinale();
                yield return PopInterval;
            }

            foreach (float pause in PopRemained())
                yield return pause;
        }
    }

    /// <summary>
    /// Activates specials until none is left and the board is at rest. Falling blocks can create new ones, so this is
    /// limited in time.
    /// </summary>
    private IEnumerable<float> PopRemained()
    {
        double end = App.Current.Clock.Now + LongestPop;
        while (true)
        {
            List<BlockBase> specials = App.Current.Clock.IsReached(end) ? [] : Board.GetBlocks(static block => block is SpecialBlockBase);
            List<BlockBase> ready = specials.FindAll(static special => special.IsPoppableState);
            foreach (BlockBase special in ready)
                special.SetPopByFinale();
            if (ready.Count > 0 || Board.CheckAndPopBonusBomb())
                yield return PopTime;
            else if (specials.Count > 0)
                yield return Pause;
            else if (IsStable)
                yield break;
            else
                yield return 0;
        }
    }

    private BlockBase Change(BoardCell cell)
    {
        BlockBase special = GameBoardManager.Instance.AllocBlock(_prob[App.Current.RulesRandom.Next(_prob.Length)], null)!;
        cell.Replace(special);
        GameEffectManager.Instance.AddSpecialBlockMergeEffect(cell.displayX, cell.displayY);
        Spend(cell);
        return special;
    }

    private void Spend(BoardCell? place)
    {
        payMove(place);
        _state.CurrentMove--;
        _state.RewardedMoveCnt++;
    }
}
