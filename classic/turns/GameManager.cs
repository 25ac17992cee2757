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

    /// <summary>The level ends because the player restarts it. The popup with the restart button then opens it again.</summary>
    RESTART = 2,
}

/// <summary>
/// Starts and ends the level's controllers, and passes each step of a turn to the controller that runs it. The
/// controllers are components of the same object and are called in their order there.
/// </summary>
public sealed class GameManager : SingletonForSceneObject<GameManager>
{
    /// <summary>Delay between some steps, so that players can see the pieces at their new places.</summary>
    private const float StepDelay = 0.02f;

    private const int MovesOfAd = 3;

    private readonly Dictionary<Type, IController> _allControllersByType = [];
    private readonly Dictionary<LOGIC_SEQUENCE, IFlowController> _flowControllers = [];

    public IBoardScreens Screens { get; init; } = new NoBoardScreens();

    public IN_GAME_STATE currentState { get; set; }

    public bool IsLevelFinish { get; private set; }

    public T getController<T>()
        where T : IController => (T)_allControllersByType[typeof(T)];

    /// <summary>Loads a level and starts it.</summary>
    /// <exception cref="Contract.Levels.LevelFormatException">The level's record is invalid. Nothing has been started.</exception>
    public void levelStart(LevelData level)
    {
        Load(level);
        ShowLevelStartSlidePopUp();
    }

    /// <summary>Builds the level's board.</summary>
    /// <exception cref="Contract.Levels.LevelFormatException">The level's record is invalid. Nothing has been built.</exception>
    public void Load(LevelData level)
    {
        IsLevelFinish = false;
        currentState = IN_GAME_STATE.STARTING;
        IngameDataStorage.Instance.LevelStart(level);
        foreach (IController controller in _allControllersByType.Values)
            controller.LevelStart();
    }

    /// <summary>Starts the loaded level: shows its goals, and lets the play begin after that.</summary>
    public void ShowLevelStartSlidePopUp() => Screens.ShowStartSlide(OnCloseLevelStart);

    /// <summary>
    /// Runs a step of the turn, either inside this call or after a short delay. A delayed step is cancelled if a new
    /// drop phase begins meanwhile, because the end of that phase leads to the same step again.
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

    /// <summary>
    /// Opens the options if the player can act. Does nothing while pieces are moving, because the board must not change
    /// under a popup.
    /// </summary>
    public void BtnPause()
    {
        InputController input = getController<InputController>();
        if (currentState == IN_GAME_STATE.PLAYING
            && input.CurrentState is INPUT_STATE.DEFAULT or INPUT_STATE.TUTORIAL
            && input.TouchEnable()
            && !Screens.AreCovering)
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

    /// <summary>Fills the level's empty slots in a first drop phase. Play begins when the board is at rest.</summary>
    private void CheckEmptySlotAndDrop()
    {
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
            slot.UnLock();
        CallAtRest(isMoving: true, BeginPlay);
        executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false);
        GiveMovesOfAd();
    }

    /// <summary>Adds the moves that the player earned by watching an ad before the level.</summary>
    private void GiveMovesOfAd()
    {
        FenLarkGlobalDataStorage store = FenLarkGlobalDataStorage.Instance;
        if (!store.ShownAdd3moveRewardAD)
            return;

        store.ShownAdd3moveRewardAD = false;
        IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.WATCH_AD_BEFORE_LEVEL);
        Screens.FlyMoves(MovesOfAd, static () => IngameDataStorage.Instance.moveCount.Value += MovesOfAd);
    }

    /// <summary>
    /// Places the start boosters and then shows the tutorial. Matches that the level starts with are resolved after
    /// that.
    /// </summary>
    private void BeginPlay()
    {
        currentState = IN_GAME_STATE.PLAYING;
        CallAtRest(getController<StartItemController>().Run(), CheckTutorial);
    }

    private void CheckTutorial()
    {
        getController<InputController>().ChangeState(INPUT_STATE.TUTORIAL);
        Screens.ShowTutorial(() =>
        {
            getController<InputController>().ChangeState(INPUT_STATE.DEFAULT);
            CallAtRest(getController<ComboChecker>().ComboCheckOnLevelStart(), TicketPlaceController.SetTicketOnLevelStart);
        });
    }

    /// <summary>Calls the action at the end of the current turn, or at once when nothing is moving.</summary>
    private void CallAtRest(bool isMoving, Action action)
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
