using Gildbrook.Contract.Player;
using Gildbrook.Engine.Logging;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Turns;

/// <summary>
/// The boosters chosen before the level fly onto ordinary blocks of the first board. One that finds none waits, and tries
/// again after each swap.
/// </summary>
public sealed class StartItemController : Component, IController
{
    private const float FlightSeconds = 1;

    /// <summary>Until the last of a round stands: it flies, then lands.</summary>
    private const float RoundSeconds = 1.6f;

    /// <summary>Until the box of party time has opened.</summary>
    private const float GiftSeconds = 0.6f;

    private readonly List<BOOSTER_IID> _waiting = [];

    /// <summary>Some were won at party time.</summary>
    private bool _isGift;

    /// <summary>The first round is over: those still waiting do so at <see cref="ReadyIcon"/>.</summary>
    private bool _areReady;

    /// <summary>The first one without room has come to <see cref="ReadyIcon"/>, or some have left it.</summary>
    public event Action? Changed;

    /// <summary>Where boosters wait for room. The display puts it in; without one they wait in the middle.</summary>
    public SceneObject? ReadyIcon { get; set; }

    /// <summary>In the order in which they are placed.</summary>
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

    /// <summary>Places what waits, and lets the board settle again. False when there is nothing, or no room.</summary>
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
            Send(_waiting[i], free[index], _areReady ? ready : BlockBoard.Middle);
            free.RemoveAt(index);
        }

        _waiting.RemoveRange(0, count);
        if (count > 0)
            BlockBoard.Instance.After(RoundSeconds, static () => GameManager.Instance.executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false));
        if (_areReady)
        {
            Changed.Raise(App.Log);
        }
        else if (_waiting.Count > 0)
        {
            FlyTail(BlockBoard.Middle, ready);
            BlockBoard.Instance.After(FlightSeconds, () => Changed.Raise(App.Log));
        }

        _areReady = true;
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
