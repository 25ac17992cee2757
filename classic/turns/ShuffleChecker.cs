using Gildbrook.Classic.Events;

namespace Gildbrook.Classic.Turns;

/// <summary>Shuffles the blocks when no move is possible. If that doesn't help after three attempts, the level ends.</summary>
public sealed class ShuffleChecker : EventDispatcher, IController, IFlowController
{
    private const int MaxShuffles = 3;
    private const float ShuffleDelay = 1.1f;
    private const float RunUpSeconds = 0.2f;
    private const float MoveSeconds = 0.4f;
    private const float RunUpDistance = 0.5f;

    private readonly List<TileSlot> _collectedShuffleEnableSlots = [];
    private readonly List<Block> _shuffleBlockBuffer = [];
    private MoveFinder _finder = null!;
    private int _currentShuffleContinueCount;

    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.SHUFFLE;

    public void LevelStart() => _finder = new MoveFinder();

    public void execute(ObserverData data)
    {
        _currentShuffleContinueCount = 0;
        CheckHost();
    }

    private void CheckHost()
    {
        if (_finder.HasAny())
        {
            DispatchEvent(COMPLETE);
            GameManager.Instance.executeLogic(LOGIC_SEQUENCE.LEVEL_RESULT_CHECK, default, needDelay: true);
            return;
        }

        CollectBlocks();
        if (_shuffleBlockBuffer.Count < 2 || ++_currentShuffleContinueCount > MaxShuffles)
            GameManager.Instance.getController<LevelResultChecker>().ForceGameOverOnCantShuffle();
        else
            ReadyShuffle();
    }

    /// <summary>Collects the ordinary blocks that can move, and their slots.</summary>
    private void CollectBlocks()
    {
        _collectedShuffleEnableSlots.Clear();
        _shuffleBlockBuffer.Clear();
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
        {
            if (slot.getBlock() is not GeneralBlock { IsMatchingBlock: true, IsDropEnableBlock: true } block)
                continue;

            _collectedShuffleEnableSlots.Add(slot);
            _shuffleBlockBuffer.Add(block);
        }
    }

    private void ReadyShuffle()
    {
        App.Sound.Play(SoundNames.SFX_SHUFFLE);
        EffectFactory.Instance.Show("FX_ShuffleText", BlockBoard.Instance.Object, BlockBoard.Middle);
        BlockBoard.Instance.After(ShuffleDelay, Shuffle);
    }

    private void Shuffle()
    {
        GameManager.Instance.getController<ComboChecker>().IsComboForShuffleCheck = false;
        App.RulesRandom.Shuffle(_shuffleBlockBuffer);
        foreach (TileSlot slot in _collectedShuffleEnableSlots)
            slot.disconnectBlock();
        for (int i = 0; i < _shuffleBlockBuffer.Count; i++)
            MoveToDestSlot(_shuffleBlockBuffer[i], _collectedShuffleEnableSlots[i]);
        BlockBoard.Instance.After(RunUpSeconds + MoveSeconds, EndShuffle);
    }

    /// <summary>Moves the block to its new slot, after a short run-up in the opposite direction.</summary>
    private static void MoveToDestSlot(Block block, TileSlot slot)
    {
        slot.connectBlock(block);
        Vector2 start = block.Object.LocalPlace;
        if (start == slot.Place)
            return;

        Vector2 back = start - (Vector2.Normalize(slot.Place - start) * RunUpDistance);
        block.Object.TweenLocalPosition(new Vector3(back, 0), RunUpSeconds);
        block.Object.TweenLocalPosition(new Vector3(slot.Place, 0), MoveSeconds).Delay(RunUpSeconds);
    }

    private void EndShuffle()
    {
        for (int i = 0; i < _shuffleBlockBuffer.Count; i++)
            _shuffleBlockBuffer[i].Object.LocalPosition = new Vector3(_collectedShuffleEnableSlots[i].Place, 0);
        foreach (TileSlot slot in _collectedShuffleEnableSlots)
            slot.ComboCheck();
        // A match starts a drop phase, and its end runs this check again.
        if (!GameManager.Instance.getController<ComboChecker>().IsComboForShuffleCheck)
            CheckHost();
    }
}
