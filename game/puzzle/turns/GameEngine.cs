using Gildbrook.Game.Puzzle.Items;

namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>
/// Runs one level: in each fixed step the pieces, the skills and the board move, then the level's state takes one
/// step. States move on only when the board has come to rest and no screen is open.
/// </summary>
public sealed class GameEngine(ILevelScreens screens) : Component, IFixedStep, IFrameStep
{
    /// <summary>A board that moves longer than this, in seconds, has lost somebody's end.</summary>
    private const float LongestUnrest = 30;

    private MoveInput? _input;
    private SceneObject? _container;
    private ItemTurn? _items;
    private bool _isScreenOpen;
    private float _unrest;

    public E_EngineState State { get; private set; }

    public Board? Board { get; private set; }

    public HintModule Hint { get; } = new();

    public ILevelScreens Screens => screens;

    /// <summary>The root of everything that is drawn in board units.</summary>
    public SceneObject BoardContainer => _container ??= MakeContainer();

    private static GameState LevelState => GameState.Instance;

    /// <summary>Builds the board of the level that the level state holds.</summary>
    public void Init()
    {
        Clear();
        IngameObjectPoolManager.Instance.Init();
        GameEffectManager.Instance.BoardContainer = BoardContainer;
        LevelState.Reset();
        Board = new Board(LevelState.leveldata);
        Board.Init();
        BoardContainer.LocalPosition = GameEngineConfig.BoardRest;
        CountOpenGoals(Board);
        _items = new ItemTurn(this);
        _input = new MoveInput(this, _items);
        State = E_EngineState.STANDBY;
    }

    public void StartLevel()
    {
        LevelState.IsLevelStarted = true;
        State = E_EngineState.SHOWINGGRAVITY;
        GameSkillManager.Instance.Add(new SkillShowGravity(Board!));
    }

    public void Clear()
    {
        _input?.Destroy();
        _input = null;
        _items?.Destroy();
        _items = null;
        Hint.SetDirty();
        GameSkillManager.Instance.Clear();
        GameEffectManager.Instance.Clear();
        GameSceneEffectManager.Instance.Clear();
        Board?.Destroy();
        Board = null;
        GameBoardManager.Instance.Clear();
        _isScreenOpen = false;
    }

    public bool IsBoardStable() => GameBoardManager.Instance.IsStable() && GameSkillManager.Instance.IsStable
        && GameSceneEffectManager.Instance.IsStable;

    public void FixedStep(float seconds)
    {
        if (Board is null || seconds == 0)
            return;

        GameBoardManager.Instance.UpdateMe(seconds);
        GameSkillManager.Instance.UpdateMe(seconds);
        Board.UpdateMe();
        Hint.UpdateMe(seconds);
        UpdateState(seconds);
    }

    public void FrameStep(float seconds)
    {
        if (State is E_EngineState.USERTURN or E_EngineState.ITEM)
            _input?.Update();
    }

    /// <summary>Swaps two neighbours as the player does. Nothing happens outside the player's turn.</summary>
    public void Swap(BoardCell first, BoardCell second)
    {
        if (State == E_EngineState.USERTURN)
            _input!.HandleSwap(first, second);
    }

    /// <summary>Sets off a special as a double click does.</summary>
    public void DoubleClick(BoardCell cell)
    {
        if (State == E_EngineState.USERTURN && cell is { IsUserSwappable: true, IsActivatableByDoubleClick: true })
            _input!.PopBlock(cell);
    }

    /// <summary>Uses a tool on a cell. False when it can't strike there; then it is put back.</summary>
    public bool Strike(E_ItemsType tool, BoardCell cell)
    {
        if (State != E_EngineState.USERTURN)
            return false;

        LevelState.CurrentItem = tool;
        _items!.Touch(cell);
        if (!LevelState.IsItemTurn)
            LevelState.CurrentItem = E_ItemsType.NONE;
        return LevelState.IsItemTurn;
    }

    public void UseMove()
    {
        LevelState.CurrentMove--;
        LevelState.RemainMove--;
    }

    /// <summary>The player has done something: the board now acts until the next turn.</summary>
    public void BeginMove(E_EngineState state)
    {
        screens.EnableUI(false);
        State = state;
        if (state != E_EngineState.FAKESWAP)
            Hint.SetDirty();
    }

    /// <summary>A tool has been chosen: the next touch aims it.</summary>
    public void BeginItemTurn()
    {
        State = E_EngineState.ITEM;
        _input!.Deselect();
        Hint.StopHint();
    }

    public void CancelItemTurn() => SetStateUserTurn(softsuffleallowed: false);

    public void RequestOpenItemPopup(int item)
    {
        if (State != E_EngineState.USERTURN || _isScreenOpen)
            return;

        screens.EnableUI(false);
        State = E_EngineState.SHOWINGITEMSHOPPOPUP;
        Wait(closed => screens.ShowItemShop(item, closed));
    }

    protected override void OnDestroyed()
    {
        Board?.Destroy();
        Board = null;
    }

    private static void CountOpenGoals(Board board)
    {
        LevelState.RefreshCollectBlockCount(E_Blocktype.BUBBLE, -1, board.GetBlocksByType(E_Blocktype.BUBBLE).Count);
        int tiles = board.Cells.Count(static cell => cell.tile is NormalTile);
        int carpets = board.Cells.Count(static cell => cell.tile?.IsCarpeted == true);
        LevelState.RefreshCollectTileLayeredCount(E_TileLayeredType.CARPET, -1, tiles - carpets);
    }

    private SceneObject MakeContainer()
    {
        SceneObject container = SceneObject.Spawn("Board", Object);
        Object.LocalScale = new Vector3(GameEngineConfig.TEST_SCALE, GameEngineConfig.TEST_SCALE, 1);
        GameBoardDisplayManager.Instance.SetDisplayHierachy(container);
        return container;
    }

    /// <summary>Opens a screen and holds the level until it reports that it has closed.</summary>
    private void Wait(Action<Action> open)
    {
        _isScreenOpen = true;
        open(() => _isScreenOpen = false);
    }

    private void UpdateState(float seconds)
    {
        if (State is E_EngineState.STANDBY or E_EngineState.USERTURN or E_EngineState.END)
            return;

        bool isStable = IsBoardStable();
        Watch(isStable, seconds);
        if (isStable && !_isScreenOpen)
            MoveOn();
    }

    private void MoveOn()
    {
        switch (State)
        {
            case E_EngineState.SHOWINGGRAVITY:
                State = E_EngineState.SHOWINGSTARTSLIDE;
                Wait(screens.ShowStartSlide);
                break;
            case E_EngineState.SHOWINGSTARTSLIDE:
                State = E_EngineState.PREDROP;
                Board!.CheckPreDrop();
                break;
            case E_EngineState.PREDROP:
                State = E_EngineState.TUTORIAL;
                if (LevelState.GetTutorialIndex() is >= 0 and int index)
                    Wait(closed => screens.ShowTutorial(index, closed));
                break;
            case E_EngineState.TUTORIAL:
            case E_EngineState.SHOWINGCOMBOTOASTEFFECT:
                SetStateApplyBooster();
                break;
            case E_EngineState.APPLYBOOSTER:
                SetStateUserTurn(LevelState.isFirstUserturnStarted);
                break;
            case E_EngineState.FAKESWAP:
            case E_EngineState.SHUFFLE:
            case E_EngineState.SHOWINGITEMSHOPPOPUP:
                SetStateUserTurn(softsuffleallowed: false);
                break;
            case E_EngineState.COMBINE:
                if (!CheckAndPopBonusBomb())
                    State = E_EngineState.POSTSWAP;
                break;
            case E_EngineState.POSTSWAP:
                State = E_EngineState.SYSTEM;
                Board!.RunSystem();
                break;
            case E_EngineState.ITEM when _items!.IsDone:
                _items.Complete();
                SetStateObstacleTurn();
                break;
            case E_EngineState.SYSTEM:
                SetStateObstacleTurn();
                break;
            case E_EngineState.OBSTACELTURN:
                if (!ObstacleTurns.RunTrucks(Board!))
                    SetStatePreUserTurnObstacleTurn();
                break;
            case E_EngineState.PREUSERTURNOBSTACLETURN:
                SetStateShowingComboToastEffect();
                break;
            case E_EngineState.SHOWINGSHUFFLESLIDE:
                SetStateShuffle();
                break;
            case E_EngineState.OUTOFMOVE when LevelState.CurrentMove > 0:
                SetStateUserTurn(softsuffleallowed: false);
                break;
            case E_EngineState.OUTOFMOVE:
            case E_EngineState.SHOWINGNOPOSSIBLEMOVESLIDE:
                State = E_EngineState.END;
                screens.EndFailedLevel();
                break;
            case E_EngineState.POSTFINALE:
                State = E_EngineState.END;
                break;
        }
    }

    private void SetStateApplyBooster()
    {
        State = E_EngineState.APPLYBOOSTER;
        screens.GrantExtraMoves();
        if (!LevelState.boosterApplied || LevelState.boosters.Count > 0)
            GameSkillManager.Instance.Add(new SkillApplyBooster(Board!));
    }

    private void SetStateObstacleTurn()
    {
        State = E_EngineState.OBSTACELTURN;
        ObstacleTurns.RunTrucks(Board!);
    }

    private void SetStatePreUserTurnObstacleTurn()
    {
        State = E_EngineState.PREUSERTURNOBSTACLETURN;
        if (!LevelState.IsItemTurn)
            ObstacleTurns.SpreadBubbles(Board!);
    }

    private void SetStateShowingComboToastEffect()
    {
        State = E_EngineState.SHOWINGCOMBOTOASTEFFECT;
        GameSceneEffectManager.Instance.AddComboToastEffect(LevelState.CurrentCombo, isawaited: LevelState.IsCleared() || LevelState.CurrentMove == 0);
        LevelState.CurrentCombo = 0;
        LevelState.isCountingCombo = false;
        MatchUtil.ResetAutoMatchCount();
    }

    /// <summary>Met goals count before missing moves: the last move may win.</summary>
    private void SetStateUserTurn(bool softsuffleallowed)
    {
        if (LevelState.IsCleared())
        {
            State = E_EngineState.POSTFINALE;
            Wait(screens.ShowReward);
            return;
        }

        if (LevelState.CurrentMove <= 0)
        {
            State = E_EngineState.OUTOFMOVE;
            Wait(screens.ShowOutOfMoves);
            return;
        }

        State = E_EngineState.USERTURN;
        screens.EnableUI(true);
        Board!.ResetObstacles();
        LevelState.isFirstUserturnStarted = true;
        LevelState.bringdownCollectedAtThisTurn = false;
        LevelState.IsItemTurn = false;
        if (!Hint.SetHint(Board) || (softsuffleallowed && ShuffleUtil.CheckSuffleNessesary(Board)))
        {
            Hint.SetDirty();
            State = E_EngineState.SHOWINGSHUFFLESLIDE;
            GameSceneEffectManager.Instance.AddShuffleEffect();
            return;
        }

        Hint.StartHint();
    }

    private void SetStateShuffle()
    {
        State = E_EngineState.SHUFFLE;
        if (ShuffleUtil.Shuffle(Board!))
            return;

        if (Hint.SetHint(Board!))
        {
            SetStateUserTurn(softsuffleallowed: false);
            return;
        }

        State = E_EngineState.SHOWINGNOPOSSIBLEMOVESLIDE;
        Wait(screens.ShowNoPossibleMoves);
    }

    private bool CheckAndPopBonusBomb()
    {
        List<BlockBase> bombs = Board!.GetBlocksByType(E_Blocktype.BONUSBOMB);
        foreach (BlockBase bomb in bombs)
            bomb.SetPopByEngine();
        return bombs.Count > 0;
    }

    private void Watch(bool isStable, float seconds)
    {
        float before = _unrest;
        _unrest = isStable ? 0 : _unrest + seconds;
        if (before < LongestUnrest && _unrest >= LongestUnrest)
            App.Log.Warning(DescribeUnrest(), "GameEngine");
    }

    private string DescribeUnrest()
    {
        IEnumerable<string> blocks = GameBoardManager.Instance.Blocks.Where(static block => !block.IsStableState)
            .Select(static block => $"{block.type} {block.GeneralState} {block.MovingState} at {block.boardcell}");
        IEnumerable<string> skills = GameSkillManager.Instance.Skills.Select(static skill => skill.GetType().Name);
        return $"The board of level {LevelState.CurrentLevel} has not rested for {LongestUnrest} s: {string.Join(", ", blocks.Concat(skills))}";
    }
}
