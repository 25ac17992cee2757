namespace Gildbrook.Classic.Drops;

/// <summary>
/// Lets blocks fall until the board is at rest: nothing moves, no slot is locked, all waiting specials have been activated
/// or have landed, and nothing holds the phase.
/// </summary>
public sealed class DropController : SingletonForSceneObject<DropController>, IController, IFlowController, IFixedStep
{
    /// <summary>Duration after which a phase is reported as stuck.</summary>
    private const double PatienceSeconds = 20;

    private readonly Holds _holds = new();
    private readonly List<SpecialBlock> _standbySpecialBlocks = [];
    private readonly List<IDiggingBlock> _diggingTNTS = [];
    private MapDataManager _map = null!;
    private LevelResultChecker _result = null!;
    private bool _isInit;
    private double _reportTime;
    private int _landingPhase;

    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.DROP;

    public bool IsCheckEnable { get; private set; }

    /// <summary>Increases with each phase.</summary>
    public int PhaseNumber { get; private set; }

    /// <summary>Names of everything that keeps the phase open.</summary>
    public IEnumerable<string> Holders => [
        .. _holds.Holders,
        .. _map
            .GetAllSlots()
            .Where(static slot => slot.currentState == TILE_SLOT_STATE.LOCK)
            .Select(static slot => $"lock {slot.col}_{slot.row}"),
        .. _map.GetAllSlots().Where(static slot => slot.getBlock() is { CurrentDropState: not BLOCK_DROP_STATE.IDLE })
            .Select(static slot => $"{slot.getBlock()!.code} {slot.col}_{slot.row} {slot.getBlock()!.CurrentDropState}")];

    public void LevelStart()
    {
        _map = MapDataManager.Instance;
        _result = GameManager.Instance.getController<LevelResultChecker>();
        _isInit = true;
    }

    public void LevelFinish() => _isInit = false;

    /// <summary>Starts the phase, or continues a running one.</summary>
    public void execute(ObserverData data)
    {
        if (!IsCheckEnable)
        {
            PhaseNumber++;
            _reportTime = App.Clock.Now + PatienceSeconds;
        }

        IsCheckEnable = true;
    }

    /// <summary>Keeps the phase open until the hold is released.</summary>
    public Hold AddDropLockObject(Block holder) => _holds.Take($"{holder.GetType().Name} {holder.col}_{holder.row}");

    /// <summary>Lets a special wait above its cell until the board is at rest.</summary>
    public void AddPlaceReadySpecialBlock(SpecialBlock special)
    {
        _standbySpecialBlocks.Add(special);
        special.PlayPlaceReadyEffect();
    }

    /// <summary>Lets a TNT explode when the board is at rest.</summary>
    public void AddDiggingTNT(IDiggingBlock digging)
    {
        if (!_diggingTNTS.Contains(digging))
            _diggingTNTS.Add(digging);
    }

    public void RemoveDiggingTNT(IDiggingBlock digging) => _diggingTNTS.Remove(digging);

    void IFixedStep.FixedStep(float seconds)
    {
        if (!_isInit || !IsCheckEnable)
            return;

        IReadOnlyList<TileSlot> slots = _map.GetAllSlots();
        for (int i = 0; i < slots.Count; i++)
        {
            slots[i].getBlock()?.dropper?.CheckBasicDirectionDropOnUpdate();
            slots[i].blockSpawner?.SpawnUpdate();
        }

        for (int row = GameDefine.CURRENT_MAX_ROW; row >= 0; row--)
        {
            for (int column = 0; column <= GameDefine.CURRENT_MAX_COL; column++)
                _map.getTileSlot(column, row)!.getBlock()?.dropper?.CheckDiaDirectionDropOnUpdate();
        }

        for (int i = 0; i < slots.Count; i++)
            slots[i].getBlock()?.dropper?.OnDropUpdate(seconds);

        CheckComplete();
    }

    private void CheckComplete()
    {
        if (_result.level_finish)
            return;

        if (App.Clock.IsReached(_reportTime))
        {
            _reportTime = double.PositiveInfinity;
            App.Log.Warning(
                $"The board has not come to rest for {PatienceSeconds} s: {string.Join(", ", Holders)}", nameof(DropController));
        }

        if (!IsAtRest())
            return;

        if (_diggingTNTS.Count > 0)
        {
            // A TNT that was just activated keeps the board waiting for its first explosion.
            IDiggingBlock[] digging = [.. _diggingTNTS.Where(static block => block.HasDugIn)];
            _diggingTNTS.RemoveAll(static block => block.HasDugIn);
            foreach (IDiggingBlock block in digging)
                block.BoomDigging();
        }
        else if (_standbySpecialBlocks.Count > 0)
        {
            PlaceWaiting();
        }
        else if (_holds.AreNone)
        {
            IsCheckEnable = false;
            GameManager.Instance.executeLogic(LOGIC_SEQUENCE.SHUFFLE, default, needDelay: true);
        }
    }

    private bool IsAtRest()
    {
        IReadOnlyList<TileSlot> slots = _map.GetAllSlots();
        for (int i = 0; i < slots.Count; i++)
        {
            if (slots[i].currentState == TILE_SLOT_STATE.LOCK || slots[i].getBlock() is { CurrentDropState: not BLOCK_DROP_STATE.IDLE })
                return false;
        }

        return true;
    }

    /// <summary>
    /// Places waiting specials. Those behind one that is still in its first attack wait too. Only the first landing in
    /// a phase has a sound.
    /// </summary>
    private void PlaceWaiting()
    {
        if (_landingPhase != PhaseNumber && !_standbySpecialBlocks[0].IsWorkingOnCreateAttack)
        {
            _landingPhase = PhaseNumber;
            App.Sound.Play(SoundNames.SFX_SPECIAL_BLOCK_RECREATION);
        }

        while (_standbySpecialBlocks.Count > 0 && !_standbySpecialBlocks[0].IsWorkingOnCreateAttack)
        {
            SpecialBlock special = _standbySpecialBlocks[0];
            _standbySpecialBlocks.RemoveAt(0);
            special.PlaceOnBoard();
        }
    }
}
