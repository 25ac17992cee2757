using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Turns;

public enum IN_GAME_STATE
{
    STARTING = 0,
    PLAYING = 1,
    ENDING = 2,
}

public enum GAME_FINISH_TYPE
{
    DEFAULT = 0,
    QUIT = 1,

    /// <summary>The popup that asked for it loads the level again.</summary>
    RESTART = 2,
}

/// <summary>
/// Starts the level on its controllers, which are the components beside it, in their order, and hands each step of a turn
/// to the one that runs it.
/// </summary>
public sealed class GameManager : SingletonForSceneObject<GameManager>
{
    /// <summary>Between some steps, so that what they have moved is seen where it stands.</summary>
    private const float StepDelay = 0.02f;

    private const int MovesOfAd = 3;

    private readonly Dictionary<Type, IController> _allControllersByType = [];
    private readonly Dictionary<LOGIC_SEQUENCE, IFlowController> _flowControllers = [];

    public IBoardScreens Screens { get; init; } = new NoBoardScreens();

    public IN_GAME_STATE currentState { get; set; }

    public bool IsLevelFinish { get; private set; }

    public T getController<T>()
        where T : IController => (T)_allControllersByType[typeof(T)];

    /// <exception cref="Contract.Levels.LevelFormatException">The record can't be read; nothing has started.</exception>
    public void levelStart(LevelData level)
    {
        IsLevelFinish = false;
        currentState = IN_GAME_STATE.STARTING;
        IngameDataStorage.Instance.LevelStart(level);
        foreach (IController controller in _allControllersByType.Values)
            controller.LevelStart();
        Screens.ShowStartSlide(OnCloseLevelStart);
    }

    /// <summary>
    /// Runs the step at once, inside the call, or a little later. A new drop phase in between drops the waiting step: its
    /// own end leads there again.
    /// </summary>
    public void executeLogic(LOGIC_SEQUENCE sequence, ObserverData data, bool needDelay)
    {
        if (!needDelay)
        {
            _flowControllers[sequence].execute(data);
            return;
        }

        int phase = DropController.Instance.PhaseNumber;
        Object.TweenNothing(StepDelay).OnEnd(() =>
        {
            if (phase == DropController.Instance.PhaseNumber)
                _flowControllers[sequence].execute(data);
        });
    }

    /// <summary>Opens the break, but only in the player's turn: nothing may move below it.</summary>
    public void BtnPause()
    {
        InputController input = getController<InputController>();
        if (currentState == IN_GAME_STATE.PLAYING && input.CurrentState is INPUT_STATE.DEFAULT or INPUT_STATE.TUTORIAL && input.TouchEnable() && !Screens.AreCovering)
            Screens.ShowOptions();
    }

    public void LevelFinish(GAME_FINISH_TYPE finishType)
    {
        foreach (IController controller in _allControllersByType.Values)
            controller.LevelFinish();
        BlockFactory.Instance.LevelFinish();
        IsLevelFinish = true;
        if (finishType != GAME_FINISH_TYPE.RESTART)
            Screens.Leave();
    }

    protected override void TavrelAwake()
    {
        foreach (IController controller in Object.Components.OfType<IController>())
        {
            _allControllersByType.Add(controller.GetType(), controller);
            if (controller is IFlowController flow)
                _flowControllers.Add(flow.logicSequence, flow);
        }
    }

    protected override void OnFocusChanged(bool hasFocus) => BtnPause();

    private void OnCloseLevelStart()
    {
        IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.LEVEL_START);
        BlockBoard.Instance.Entrance.LevelStart(CheckEmptySlotAndDrop);
    }

    /// <summary>The first drop fills what the level has left empty. It ends as every turn does, and only then the player comes in.</summary>
    private void CheckEmptySlotAndDrop()
    {
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
            slot.UnLock();
        OnceAtRest(isMoving: true, BeginPlay);
        executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false);
        GiveMovesOfAd();
    }

    /// <summary>The player has watched an ad for them before the level.</summary>
    private void GiveMovesOfAd()
    {
        FenLarkGlobalDataStorage store = FenLarkGlobalDataStorage.Instance;
        if (!store.ShownAdd3moveRewardAD)
            return;

        store.ShownAdd3moveRewardAD = false;
        IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.WATCH_AD_BEFORE_LEVEL);
        Screens.FlyMoves(MovesOfAd, static () => IngameDataStorage.Instance.moveCount.Value += MovesOfAd);
    }

    /// <summary>Boosters land first, then the player is shown around, and only then do ready matches go off.</summary>
    private void BeginPlay()
    {
        currentState = IN_GAME_STATE.PLAYING;
        OnceAtRest(getController<StartItemController>().Run(), CheckTutorial);
    }

    private void CheckTutorial()
    {
        getController<InputController>().ChangeState(INPUT_STATE.TUTORIAL);
        Screens.ShowTutorial(() =>
        {
            getController<InputController>().ChangeState(INPUT_STATE.DEFAULT);
            OnceAtRest(getController<ComboChecker>().ComboCheckOnLevelStart(), TicketPlaceController.SetTicketOnLevelStart);
        });
    }

    /// <summary>At once, or at the end of the turn that has begun.</summary>
    private void OnceAtRest(bool isMoving, Action action)
    {
        if (!isMoving)
        {
            action();
            return;
        }

        TurnCompleteController turns = getController<TurnCompleteController>();
        turns.AddEventListener(TurnCompleteController.TURN_COMPLETE_EVENT, Listen);

        void Listen(string type)
        {
            turns.RemoveEventListener(TurnCompleteController.TURN_COMPLETE_EVENT, Listen);
            action();
        }
    }
}
