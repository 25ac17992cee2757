using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Turns;

/// <summary>
/// The boosters chosen before the level fly onto ordinary blocks of the first board. One that finds none waits, and tries
/// again after each swap.
/// </summary>
public sealed class StartItemController : Component, IController
{
    private const float FlightSeconds = 1;
    private const float TailSeconds = 1.8f;

    /// <summary>Until the last of a round stands: it flies, then lands.</summary>
    private const float RoundSeconds = 1.6f;

    private readonly List<BOOSTER_IID> _waiting = [];

    /// <summary>In the order in which they are placed.</summary>
    public IReadOnlyList<BOOSTER_IID> Waiting => _waiting;

    public void Init()
    {
    }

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

        store.AllClearBooster();
    }

    public void LevelFinish()
    {
    }

    /// <summary>Places what waits, and lets the board settle again. False when there is nothing, or no room.</summary>
    public bool Run()
    {
        List<TileSlot> free = [.. MapDataManager.Instance.GetAllOnlyGeneralBlockTiles()];
        BOOSTER_IID[] placed = [.. _waiting.Take(free.Count)];
        if (placed.Length == 0)
            return false;

        GameManager.Instance.getController<TurnCompleteController>().IS_TURN_COMPLETE = false;
        _waiting.RemoveRange(0, placed.Length);
        foreach (BOOSTER_IID booster in placed)
        {
            int index = App.RulesRandom.Next(free.Count);
            Send(booster, free[index]);
            free.RemoveAt(index);
        }

        BlockBoard.Instance.After(RoundSeconds, static () => GameManager.Instance.executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false));
        return true;
    }

    private void Send(BOOSTER_IID booster, TileSlot slot)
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

        BlockBoard board = BlockBoard.Instance;
        Effector tail = EffectFactory.Instance.GetEffectByName("FXPartyTimeBoosterTailTemplate", board.Object);
        tail.Object.LocalPosition = new Vector3(BlockBoard.Middle, 0);
        tail.Play();
        tail.Object.TweenLocalPosition(new Vector3(slot.Place, 0), FlightSeconds);
        board.After(TailSeconds, () => EffectFactory.Instance.ReturnEffect(tail));
        Hold hold = DropController.Instance.AddDropLockObject(special);
        board.After(FlightSeconds, () =>
        {
            special.PlaceOnBoardByStartItem();
            hold.Release();
        });
        IngameDataStorage.Instance.SaveBigqueryData(record);
    }
}
