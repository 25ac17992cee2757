using Gildbrook.Game.Framework.Events;

namespace Gildbrook.Classic.Drops;

/// <summary>
/// Feeds a column from above its highest cell: first with the blocks defined by the level, then with random ones by the
/// column's weights. Flamingos are added on request.
/// </summary>
public sealed class BlockSpawner(TileSlot slot) : Component
{
    /// <summary>Requests a flamingo for the column given in the signal.</summary>
    public const string SIGNAL_START_CREATE_FLAMINGO = "signal_start_create_flamingo";

    /// <summary>Distance that the last block must have moved before the next one is created.</summary>
    private const float FreeDistance = 0.9f;

    private const int MaxFailures = 4;

    private readonly Queue<string> _defaultDropBlocks = [];
    private List<BlockCodeAndCount> _blockDropPercents = [];
    private int _creationPercentageTotal;
    private Block? _droppingBlock;
    private int _droppingLife;
    private bool _isOnTimeCreateFlamingo;
    private bool _hasFailed;
    private LevelResultChecker? _result;

    private Vector2 Place => slot.Place + new Vector2(0, GameDefine.TILE_ROW_INTERVAL);

    /// <summary>Creates the next block when there is space, with the speed of the previous one.</summary>
    public void SpawnUpdate()
    {
        if (!slot.IsEmpty() || _hasFailed || slot.currentState is TILE_SLOT_STATE.LOCK or TILE_SLOT_STATE.BLOCKING)
            return;

        float speed = 0;
        if (_droppingBlock is { } last && last.Life == _droppingLife)
        {
            if (Vector2.Distance(last.Object.LocalPlace, Place) <= FreeDistance)
                return;

            speed = last.dropper?.velocity ?? 0;
        }

        if (_result!.currentResult == CURRENT_LEVEL_RESULT.DEFAULT && TryMake() is { } block)
            Drop(block, speed);
    }

    protected override void OnCreated()
    {
        slot.blockSpawner = this;
        _result = GameManager.Instance.getController<LevelResultChecker>();
        LevelTables tables = IngameDataStorage.Instance.Tables;
        _blockDropPercents = tables.dicDropRate.GetValueOrDefault(slot.col, _blockDropPercents);
        _creationPercentageTotal = _blockDropPercents.Sum(static rate => rate.percentage);
        foreach (string code in tables.dicDefaultDropBlocks.GetValueOrDefault(slot.col, []))
            _defaultDropBlocks.Enqueue(code);
        SignalManager<int>.AddListener(SIGNAL_START_CREATE_FLAMINGO, OrderFlamingo);
    }

    protected override void OnDestroyed() => SignalManager<int>.RemoveListener(SIGNAL_START_CREATE_FLAMINGO, OrderFlamingo);

    private void OrderFlamingo(int column) => _isOnTimeCreateFlamingo |= column == slot.col;

    private string getCode()
    {
        if (_isOnTimeCreateFlamingo)
        {
            _isOnTimeCreateFlamingo = false;
            return GameDefine.BLOCK_FLAMINGO;
        }

        return _defaultDropBlocks.TryDequeue(out string? code)
            ? code
            : BlockFactory.Draw(App, _blockDropPercents, _creationPercentageTotal);
    }

    /// <summary>
    /// Returns null when several codes in a row belong to no piece that falls. The spawner then stops, and the player
    /// can leave the level.
    /// </summary>
    private Block? TryMake()
    {
        for (int failures = 0; failures < MaxFailures; failures++)
        {
            try
            {
                Block block = BlockFactory.Instance.GetBlock(getCode());
                if (block.dropper is not null)
                    return block;

                BlockFactory.Instance.ReturnBlock(block);
                throw new ArgumentException($"The piece \"{block.code}\" can't fall.");
            }
            catch (ArgumentException exception)
            {
                App.Log.Exception(exception, nameof(BlockSpawner));
            }
        }

        // Reports the error only once, even if several columns fail.
        if (!MapDataManager.Instance.GetAllSlots().Any(static other => other.blockSpawner is { _hasFailed: true }))
            GameManager.Instance.Screens.ShowBrokenLevel();
        _hasFailed = true;
        return null;
    }

    private void Drop(Block block, float speed)
    {
        TileSlot target = slot;
        for (int row = slot.row - 1; MapDataManager.Instance.getTileSlot(slot.col, row) is { } below; row--)
        {
            if (below.IsSleep)
                continue;
            if (below.currentState != TILE_SLOT_STATE.OPEN || !below.IsEmpty())
                break;

            target = below;
        }

        TicketPlaceController.SetTicketForDrop(block);
        _droppingBlock = block;
        _droppingLife = block.Life;
        block.Object.LocalPosition = new Vector3(Place, 0);
        block.Icon.EntryRow = slot.row;
        block.dropper!.SetDrop(target, BLOCK_DROP_DIRECTION.UNDER, speed);
    }
}
