namespace Gildbrook.Classic.Turns;

public enum CURRENT_LEVEL_RESULT
{
    DEFAULT = 0,
    SUCCESS = 1,
    FAIL = 2,

    /// <summary>The result is being shown to the player, or has been shown.</summary>
    END = 3,
}

/// <summary>
/// Decides after each move whether the level is won, lost or goes on. The result is shown when all collected pieces
/// have arrived at their goals.
/// </summary>
public sealed class LevelResultChecker : Component, IController, IFlowController
{
    private const float BoardLeaveSeconds = 0.5f;

    private readonly Holds _flights;
    private bool _isLostForGood;

    public LevelResultChecker() => _flights = new Holds(ShowResult);

    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.LEVEL_RESULT_CHECK;

    /// <summary>DEFAULT while the level goes on. No new pieces enter the board while it has another value.</summary>
    public CURRENT_LEVEL_RESULT currentResult { get; private set; }

    /// <summary>Whether the level was won or has been closed.</summary>
    public bool level_finish { get; private set; }

    public void LevelFinish() => level_finish = true;

    /// <summary>Delays the result until the returned hold is released.</summary>
    public Hold AddCollectingEffect(string goalCode) => _flights.Take(goalCode);

    public void execute(ObserverData data)
    {
        if (currentResult != CURRENT_LEVEL_RESULT.DEFAULT)
            return;

        IngameDataStorage store = IngameDataStorage.Instance;
        if (store.AreGoalsComplete)
            Decide(CURRENT_LEVEL_RESULT.SUCCESS);
        else if (store.moveCount.Value > 0)
            NextLogic();
        else
            Decide(CURRENT_LEVEL_RESULT.FAIL);
    }

    /// <summary>
    /// Ends the level when shuffling can't produce a possible move. The player isn't offered more moves. The level
    /// counts as won if all goals are complete.
    /// </summary>
    public void ForceGameOverOnCantShuffle()
    {
        _isLostForGood = true;
        Decide(IngameDataStorage.Instance.AreGoalsComplete ? CURRENT_LEVEL_RESULT.SUCCESS : CURRENT_LEVEL_RESULT.FAIL);
    }

    private void Decide(CURRENT_LEVEL_RESULT result)
    {
        currentResult = result;
        if (_flights.AreNone)
            ShowResult();
    }

    private void ShowResult()
    {
        CURRENT_LEVEL_RESULT result = currentResult;
        if (result is not (CURRENT_LEVEL_RESULT.SUCCESS or CURRENT_LEVEL_RESULT.FAIL))
            return;

        currentResult = CURRENT_LEVEL_RESULT.END;
        if (result == CURRENT_LEVEL_RESULT.SUCCESS)
            Succeed();
        else if (_isLostForGood)
            Lose();
        else
            GameManager.Instance.Screens.ShowOutOfMoves(ContinueWith);
    }

    private void Succeed()
    {
        level_finish = true;
        GameManager.Instance.currentState = IN_GAME_STATE.ENDING;
        GameManager.Instance.Screens.ShowWin(Leave);
    }

    private static void Leave()
    {
        BlockBoard.Instance.Entrance.LevelFinish(static () => { });
        BlockBoard.Instance.After(BoardLeaveSeconds, static () => GameManager.Instance.Screens.ShowSuccess(static () =>
        {
            IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.SUCCESS);
            End();
        }));
    }

    private void ContinueWith(int moves)
    {
        if (moves <= 0)
        {
            Lose();
            return;
        }

        currentResult = CURRENT_LEVEL_RESULT.DEFAULT;
        GameManager.Instance.Screens.FlyMoves(moves, () =>
        {
            IngameDataStorage.Instance.moveCount.Value += moves;
            NextLogic();
        });
    }

    private void Lose()
    {
        GameManager.Instance.currentState = IN_GAME_STATE.ENDING;
        // Recorded first, because the screen sends all records together with the report of the loss.
        IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.FAIL);
        GameManager.Instance.Screens.ShowFail(End);
    }

    private static void End() => GameManager.Instance.LevelFinish(GAME_FINISH_TYPE.DEFAULT);

    private static void NextLogic() => GameManager.Instance.executeLogic(LOGIC_SEQUENCE.TURNCOMPLETE, default, needDelay: true);
}
