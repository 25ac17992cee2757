using Gildbrook.Classic.Events;

namespace Gildbrook.Classic.Turns;

/// <summary>Ends the turn, so that the player can act again.</summary>
public sealed class TurnCompleteController : EventDispatcher, IController, IFlowController
{
    /// <summary>Raised at the end of each turn.</summary>
    public const string TURN_COMPLETE_EVENT = "TuncComplete";

    private const int FewMoves = 5;

    private bool _didAlert5move;

    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.TURNCOMPLETE;

    /// <summary>Whether the board is at rest and the player may swap or use a tool.</summary>
    public bool IS_TURN_COMPLETE { get; set; }

    /// <summary>Number of flamingos that may still enter the board during this turn.</summary>
    public int LEFT_FLAMINGO_COUNT { get; set; }

    /// <summary>Whether the turn began with a swap.</summary>
    public bool IsUserInputForMatching { get; set; }

    public void LevelStart()
    {
        IS_TURN_COMPLETE = true;
        CheckBringDownObjectCount();
    }

    public void LevelFinish() => IS_TURN_COMPLETE = false;

    public void execute(ObserverData data)
    {
        CheckBringDownObjectCount();
        bool isAfterSwap = IsUserInputForMatching;
        IsUserInputForMatching = false;
        if (isAfterSwap && GameManager.Instance.getController<StartItemController>().Run())
            return;

        IS_TURN_COMPLETE = true;
        // Started first, because a listener may show a tutorial, which stops the hints.
        GameManager.Instance.getController<HintController>().StartTimer();
        DispatchEvent(TURN_COMPLETE_EVENT);
        if (!_didAlert5move && IngameDataStorage.Instance.moveCount.Value == FewMoves)
        {
            _didAlert5move = true;
            EffectFactory.Instance.Show("FX_5moveLeft", BlockBoard.Instance.Object, BlockBoard.Middle);
        }
    }

    private void CheckBringDownObjectCount()
    {
        IngameDataStorage store = IngameDataStorage.Instance;
        if (!store.IsBringDownMode)
            return;

        int wanted = store.collectGoals.GetValueOrDefault(GameDefine.BLOCK_FLAMINGO);
        int present = MapDataManager.Instance.GetAllSlots().Count(static slot => slot.getBlock()?.code == GameDefine.BLOCK_FLAMINGO);
        LEFT_FLAMINGO_COUNT = Math.Max(Math.Min(store.Tables.bringDownMaxCount, wanted) - present, 0);
    }
}
