using Gildbrook.Classic.Events;

namespace Gildbrook.Classic.Turns;

/// <summary>A board without a move is dealt anew. One that can't be helped in three deals ends the level.</summary>
public sealed class ShuffleChecker : EventDispatcher, IController, IFlowController
{
    private const int MostDeals = 3;
    private const float BlocksStart = 1.1f;
    private const float BackSeconds = 0.2f;
    private const float WaySeconds = 0.4f;
    private const float BackDistance = 0.5f;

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
        if (_shuffleBlockBuffer.Count < 2 || ++_currentShuffleContinueCount > MostDeals)
            GameManager.Instance.getController<LevelResultChecker>().ForceGameOverOnCantShuffle();
        else
            ReadyShuffle();
    }

    /// <summary>Ordinary blocks that nothing holds.</summary>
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
        BlockBoard.Instance.After(BlocksStart, Shuffle);
    }

    private void Shuffle()
    {
        GameManager.Instance.getController<ComboChecker>().IsComboForShuffleCheck = false;
        App.RulesRandom.Shuffle(_shuffleBlockBuffer);
        foreach (TileSlot slot in _collectedShuffleEnableSlots)
            slot.disconnectBlock();
        for (int i = 0; i < _shuffleBlockBuffer.Count; i++)
            MoveToDestSlot(_shuffleBlockBuffer[i], _collectedShuffleEnableSlots[i]);
        BlockBoard.Instance.After(BackSeconds + WaySeconds, EndDeal);
    }

    /// <summary>A run-up away from the new place, then there.</summary>
    private static void MoveToDestSlot(Block block, TileSlot slot)
    {
        slot.connectBlock(block);
        Vector2 start = block.Object.LocalPlace;
        if (start == slot.Place)
            return;

        Vector2 back = start - (Vector2.Normalize(slot.Place - start) * BackDistance);
        block.Object.TweenLocalPosition(new Vector3(back, 0), BackSeconds);
        block.Object.TweenLocalPosition(new Vector3(slot.Place, 0), WaySeconds).Delay(BackSeconds);
    }

    private void EndDeal()
    {
        for (int i = 0; i < _shuffleBlockBuffer.Count; i++)
            _shuffleBlockBuffer[i].Object.LocalPosition = new Vector3(_collectedShuffleEnableSlots[i].Place, 0);
        foreach (TileSlot slot in _collectedShuffleEnableSlots)
            slot.ComboCheck();
        // A match of the deal starts a drop phase, which leads back here.
        if (!GameManager.Instance.getController<ComboChecker>().IsComboForShuffleCheck)
            CheckHost();
    }
}
