using Gildbrook.Contract.Events;
using R3;

namespace Gildbrook.Game.Data;

/// <summary>Jewels that won levels have put aside, to be bought when there are enough.</summary>
public sealed class PiggyBankInfo
{
    private const int IsThere = 100;
    private const string HasPoppedUpKey = "piggyOldMember";
    private const string HasPoppedUpFullKey = "shownFirstFullPopUp";

    /// <summary>Each time the server has told the state.</summary>
    public Subject<Unit> dataChangeObserver { get; } = new();

    public PiggyBankData piggyBankData { get; private set; } = new();

    public bool IsOnPiggy => GameOptionInfo.Piggy_on && DataManager.MyInfo.GetCurrentGameLevel() >= GameOptionInfo.Piggy_start_level;

    public bool CanUsePiggy => IsOnPiggy && piggyBankData.isLoaded;

    public bool IsFull() => piggyBankData.piggySavedCoin > 0 && piggyBankData.piggySavedCoin >= piggyBankData.piggyNeedCoin;

    public void Update(PiggyBankData data)
    {
        data.isLoaded = data.code == IsThere;
        piggyBankData = data;
        dataChangeObserver.OnNext(Unit.Default);
    }

    public void SaveIsNewMemberCache() => App.Current.Preferences.SetInt(HasPoppedUpKey, 1);

    /// <summary>After a purchase it may show itself again when full.</summary>
    public void ClearIsFirstFullCache() => App.Current.Preferences.SetInt(HasPoppedUpFullKey, 0);

    /// <summary>Whether its popup may open by itself: once ever, and once each time it is full. The latter is noted by this call.</summary>
    public bool CanAutoPopUpByCache()
    {
        if (!IsFull() || App.Current.Preferences.GetInt(HasPoppedUpFullKey) != 0)
            return App.Current.Preferences.GetInt(HasPoppedUpKey) == 0;

        App.Current.Preferences.SetInt(HasPoppedUpFullKey, 1);
        return true;
    }
}
