namespace Gildbrook.Classic.Turns;

public enum CURRENT_LEVEL_RESULT
{
    DEFAULT = 0,
    SUCCESS = 1,
    FAIL = 2,

    /// <summary>The player is being told.</summary>
    END = 3,
}

/// <summary>Decides after each move: won, go on, or out of moves. The player hears of it once everything collected has reached its goal.</summary>
public sealed class LevelResultChecker : Component, IController, IFlowController
{
    private const float BoardLeaves = 0.5f;

    private readonly Holds _flights;
    private bool _isLostForGood;

    public LevelResultChecker() => _flights = new Holds(TellResult);

    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.LEVEL_RESULT_CHECK;

    /// <summary>Nothing new comes onto the board while there is one.</summary>
    public CURRENT_LEVEL_RESULT currentResult { get; private set; }

    /// <summary>Won, or left.</summary>
    public bool level_finish { get; private set; }

    public void LevelFinish() => level_finish = true;

    /// <summary>The result waits until the hold is released.</summary>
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

    /// <summary>No deal gives a board with a move. That loses the level without any offer, unless it is won already.</summary>
    public void ForceGameOverOnCantShuffle()
    {
        _isLostForGood = true;
        Decide(IngameDataStorage.Instance.AreGoalsComplete ? CURRENT_LEVEL_RESULT.SUCCESS : CURRENT_LEVEL_RESULT.FAIL);
    }

    private void Decide(CURRENT_LEVEL_RESULT result)
    {
        currentResult = result;
        if (_flights.AreNone)
            TellResult();
    }

    private void TellResult()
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
            GameManager.Instance.Screens.ShowOutOfMoves(GoOnWith);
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
        BlockBoard.Instance.After(BoardLeaves, static () => GameManager.Instance.Screens.ShowSuccess(static () =>
        {
            IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.SUCCESS);
            End();
        }));
    }

    private void GoOnWith(int moves)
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
        // The report of the loss, which the screen sends, tells it.
        IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.FAIL);
        GameManager.Instance.Screens.ShowFail(End);
    }

    private static void End() => GameManager.Instance.LevelFinish(GAME_FINISH_TYPE.DEFAULT);

    private static void NextLogic() => GameManager.Instance.executeLogic(LOGIC_SEQUENCE.TURNCOMPLETE, default, needDelay: true);
}
