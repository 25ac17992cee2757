using Gildbrook.Engine.Chance;
using Gildbrook.Game.Puzzle.Play;

namespace Gildbrook.Classic.Play;

/// <summary>A level played by code, with the checks that every board must pass at rest.</summary>
public sealed class BoardPlay : ILevelPlay
{
    private readonly App _app;
    private readonly TurnCompleteController _turns;
    private readonly LevelResultChecker _result;
    private readonly InputController _input;
    private readonly MoveChooser _chooser;

    /// <summary>The held block of each slot after the last tick.</summary>
    private readonly Block?[] _heldBlocks = new Block?[SlotPlace.Count];
    private string? _miss;

    /// <summary>Starts the level in the current scene.</summary>
    /// <param name="app">An app whose package files hold the tables of pieces.</param>
    /// <exception cref="Contract.Levels.LevelFormatException">The record can't be read.</exception>
    public BoardPlay(App app, LevelData level, IBoardScreens? screens = null)
        : this(app, LevelScene.Add(screens ?? new NoBoardScreens(), new Vector2(Screen.Width, Screen.Height) / 2), level)
    {
    }

    /// <summary>Takes over a level that is running already.</summary>
    public BoardPlay(App app, GameManager manager, LevelData? toStart = null)
    {
        _app = app;
        Manager = manager;
        if (toStart is not null)
            manager.levelStart(toStart);
        _turns = manager.getController<TurnCompleteController>();
        _result = manager.getController<LevelResultChecker>();
        _input = manager.getController<InputController>();
        _chooser = new MoveChooser();
    }

    public GameManager Manager { get; }

    public MapDataManager Map => MapDataManager.Instance;

    public IngameDataStorage Store => IngameDataStorage.Instance;

    public bool HasEnded => Manager.IsLevelFinish;

    public bool IsWon => Store.AreGoalsComplete;

    public int MovesLeft => Store.moveCount.Value;

    public bool IsPlayersTurn => _turns.IS_TURN_COMPLETE && _input.CurrentState == INPUT_STATE.DEFAULT
        && _result.currentResult == CURRENT_LEVEL_RESULT.DEFAULT;

    public TileSlot SlotAt(int col, int row) =>
        Map.getTileSlot(col, row) ?? throw new ArgumentOutOfRangeException(nameof(col), $"{col}_{row} lies off the board.");

    /// <summary>Advances the app by one tick of the board.</summary>
    public void Advance()
    {
        _app.Advance(_app.Clock.TickLength / _app.Clock.TimeScale);
        WatchHeldBlocks();
    }

    public void Run(double seconds)
    {
        for (double end = _app.Clock.Now + seconds; !_app.Clock.IsReached(end);)
            Advance();
    }

    public float? Settle(float limit = 30)
    {
        for (double start = _app.Clock.Now; _app.Clock.Now - start < limit; Advance())
        {
            if (HasEnded || IsPlayersTurn)
                return (float)(_app.Clock.Now - start);
        }

        return null;
    }

    /// <summary>Swaps two neighbours. Returns false when the board refuses to move them.</summary>
    public bool Swap(TileSlot first, TileSlot second) => _input.Swap(first, second);

    public bool PlayMove(RandomStream chance) => _chooser.Choose(chance) is { } move && Swap(move.First, move.Second);

    public string DescribeHolders() => string.Join(", ", Manager.getController<DropController>().Holders);

    public string? FindFault()
    {
        if (_miss is not null)
            return _miss;

        var placed = new HashSet<Block>();
        foreach (TileSlot slot in Map.GetAllSlots())
        {
            if (slot.getBlock() is not { } block)
                continue;

            string name = $"the {block.code} in {slot.col}_{slot.row}";
            if (block.ConnectedSlot != slot || block.IsReturnedPool)
                return $"{name} doesn't belong there";
            if (!slot.IsLive || !placed.Add(block))
                return $"{name} stands where nothing may";
            if (block.Object.LocalPlace != slot.Place || block.Object is not { IsActive: true, LocalScale: { X: 1, Y: 1 } })
                return $"{name} is hidden, small or beside its slot";
            if (block.currentState != BLOCK_STATE.IDLE || block.WasBooTargeted || slot.isAlreadyBoomerangTarget)
                return $"{name} is still {block.currentState}";
            if (block.BlockCover is { } cover && (cover.ConnectedBlock != block || !placed.Add(cover)))
                return $"the cover of {name} lies elsewhere too";
        }

        Block? lost = BlockFactory.Instance.ActivatedBlocks.FirstOrDefault(block => !placed.Contains(block));
        return lost is null ? null : $"a {lost.code} belongs to no slot";
    }

    /// <summary>Records a block that leaves its slot while something is aimed at it: it would be missed.</summary>
    private void WatchHeldBlocks()
    {
        IReadOnlyList<TileSlot> slots = Map.GetAllSlots();
        for (int i = 0; i < slots.Count; i++)
        {
            Block? block = slots[i].getBlock();
            if (_heldBlocks[i] is { IsHeld: true, ConnectedSlot: { } now } held && now != slots[i])
                _miss ??= $"the {held.code} in {slots[i].col}_{slots[i].row} went to {now.col}_{now.row} though something was aimed at it";
            _heldBlocks[i] = block is { IsHeld: true } ? block : null;
        }
    }

    /// <summary>Returns a number that is the same for the same board, whatever the runtime.</summary>
    public uint Checksum()
    {
        uint sum = 2166136261;
        foreach (TileSlot slot in Map.GetAllSlots())
        {
            Add(slot.getBlock()?.Icon.PictureName);
            Add(slot.getBlock()?.BlockCover?.Icon.PictureName);
            Add(slot.ConnectedTile?.code);
            Add(slot.ConnectedTileCover?.Icon.PictureName);
        }

        return sum;

        void Add(string? name)
        {
            foreach (char letter in name ?? "-")
                sum = (sum ^ letter) * 16777619;
        }
    }
}
