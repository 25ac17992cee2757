using Gildbrook.Contract.Player;
using Gildbrook.Engine.Logging;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Turns;

/// <summary>
/// Places the start boosters that the player has chosen for the level. They fly onto ordinary blocks. Boosters without
/// a free block wait, and are placed after a later swap.
/// </summary>
public sealed class StartItemController : Component, IController
{
    private const float FlightSeconds = 1;

    /// <summary>Seconds until all boosters that fly together have landed.</summary>
    private const float RoundSeconds = 1.6f;

    /// <summary>Seconds until the gift box of party time has opened.</summary>
    private const float GiftSeconds = 0.6f;

    private readonly List<BOOSTER_IID> _waiting = [];

    /// <summary>Whether some of the boosters are a gift of party time.</summary>
    private bool _isGift;

    /// <summary>
    /// Whether boosters have been placed before. Those still waiting are then shown at <see cref="ReadyIcon"/>.
    /// </summary>
    private bool _hasPlacedBefore;

    /// <summary>
    /// Raised when the first waiting booster has arrived at <see cref="ReadyIcon"/>, and when waiting boosters are
    /// placed.
    /// </summary>
    public event Action? Changed;

    /// <summary>
    /// The icon where boosters wait for a free block. Set by the display. Without a display it is null, and boosters
    /// start from the middle of the board.
    /// </summary>
    public SceneObject? ReadyIcon { get; set; }

    /// <summary>The boosters that have not been placed yet, in the order in which they will be.</summary>
    public IReadOnlyList<BOOSTER_IID> Waiting => _waiting;

    public void LevelStart()
    {
        FenLarkGlobalDataStorage store = FenLarkGlobalDataStorage.Instance;
        foreach (BOOSTER_IID booster in (BOOSTER_IID[])[BOOSTER_IID.WILD, BOOSTER_IID.TNT, BOOSTER_IID.ROCKET])
        {
            if (store.PartyTimeBoosters.ContainsKey(booster))
                _waiting.Add(booster);
            if (store.NormalBoosters.ContainsKey(booster))
                _waiting.Add(booster);
        }

        _isGift = store.HasPartyTimeBooster;
        store.AllClearBooster();
    }

    /// <summary>
    /// Places the waiting boosters and starts a drop phase. Returns false when no booster is waiting or no block is
    /// free.
    /// </summary>
    public bool Run()
    {
        if (_waiting.Count == 0)
            return false;

        List<TileSlot> free = [.. MapDataManager.Instance.GetAllOnlyGeneralBlockTiles()];
        int count = Math.Min(_waiting.Count, free.Count);
        if (count > 0)
            GameManager.Instance.getController<TurnCompleteController>().IS_TURN_COMPLETE = false;
        if (_isGift)
            OpenGift(() => Place(count, free));
        else
            Place(count, free);
        _isGift = false;
        return count > 0;
    }

    private static void OpenGift(Action onOpen)
    {
        EffectFactory.Instance.Show("FXPartyTimeBoosterBoxTemplate", BlockBoard.Instance.Object, BlockBoard.Middle);
        App.Current.Sound.Play(SoundNames.SFX_GIFT_APPEAR);
        BlockBoard.Instance.After(GiftSeconds, () =>
        {
            App.Current.Sound.Play(SoundNames.sfx_party_time_box_open);
            onOpen();
        });
    }

    private static void FlyTail(Vector2 from, Vector2 to)
    {
        Effector tail = EffectFactory.Instance.Show("FXPartyTimeBoosterTailTemplate", BlockBoard.Instance.Object, from);
        tail.Object.TweenLocalPosition(new Vector3(to, 0), FlightSeconds);
    }

    private void Place(int count, List<TileSlot> free)
    {
        Vector2 ready = ReadyIcon is { } icon ? BlockBoard.Instance.PlaceOf(icon) : BlockBoard.Middle;
        for (int i = 0; i < count; i++)
        {
            int index = App.RulesRandom.Next(free.Count);
            Send(_waiting[i], free[index], _hasPlacedBefore ? ready : BlockBoard.Middle);
            free.RemoveAt(index);
        }

        _waiting.RemoveRange(0, count);
        if (count > 0)
            BlockBoard.Instance.After(
                RoundSeconds, static () => GameManager.Instance.executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false));
        if (_hasPlacedBefore)
        {
            Changed.Raise(App.Log);
        }
        else if (_waiting.Count > 0)
        {
            FlyTail(BlockBoard.Middle, ready);
            BlockBoard.Instance.After(FlightSeconds, () => Changed.Raise(App.Log));
        }

        _hasPlacedBefore = true;
    }

    private void Send(BOOSTER_IID booster, TileSlot slot, Vector2 from)
    {
        (string code, BIGQUERY_ACTION record) = booster switch
        {
            BOOSTER_IID.ROCKET => (GameDefine.ROCKET, BIGQUERY_ACTION.USE_BOOSTER_ROCKET),
            BOOSTER_IID.TNT => (GameDefine.TNT, BIGQUERY_ACTION.USE_BOOSTER_TNT),
            _ => (GameDefine.UFO, BIGQUERY_ACTION.USE_BOOSTER_WILD),
        };
        var special = (SpecialBlock)BlockFactory.Instance.GetBlock(code);
        (special as BlockRocket)?.SetDirection((BLOCK_ROCKET_DIRECTION)App.RulesRandom.Next(2));
        special.SetMatchingCode(slot.Matching_code);
        special.WaitAbove(slot);
        special.Object.Hide();

        FlyTail(from, slot.Place);
        Hold hold = DropController.Instance.AddDropLockObject(special);
        BlockBoard.Instance.After(FlightSeconds, () =>
        {
            special.PlaceOnBoardByStartItem();
            hold.Release();
        });
        IngameDataStorage.Instance.SaveBigqueryData(record);
    }
}
