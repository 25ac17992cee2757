using Gildbrook.Contract.Events;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;

namespace Gildbrook.Game.Lobby.PiggyBank;

/// <summary>The player's piggy bank, as last sent by the server.</summary>
public static class PiggyBankInfo
{
    /// <summary>Preference that is 1 when the popup for a full pig has opened by itself. A purchase resets it to 0.</summary>
    public const string ShownFullKey = "shownFirstFullPopUp";

    /// <summary>Preference that is 1 when the popup has ever opened by itself.</summary>
    private const string ShownKey = "piggyOldMember";

    public static PiggyBankData Data
    {
        get => DataManager.ContentsDataInfo.PiggyBank;
        internal set => DataManager.ContentsDataInfo.PiggyBank = value;
    }

    public static bool IsOnPiggy =>
        GameOptionInfo.Piggy_on && DataManager.UserInfo.GetCurrentGameLevel() >= GameOptionInfo.Piggy_start_level;

    public static bool CanUsePiggy => IsOnPiggy && Data.isLoaded;

    /// <summary>True when there are enough jewels to buy them. More may still fit.</summary>
    public static bool IsFull => Data.piggySavedCoin > 0 && Data.piggySavedCoin >= Data.piggyNeedCoin;

    /// <summary>State of the pig as the number of its pictures: 1 empty, 2 filling, 3 full.</summary>
    public static int Fullness => IsFull ? 3 : Data.piggySavedCoin > 0 ? 2 : 1;

    /// <summary>Max number of jewels in the pig.</summary>
    public static int Capacity => ShippedTables.GetPiggyBank(Data.piggyNum).capacity;

    /// <summary>
    /// Returns whether the popup may open by itself: once to introduce the pig, and once for each full one. Each true
    /// result counts as opened.
    /// </summary>
    public static bool TakeChanceToPopUp()
    {
        Preferences preferences = App.Current.Preferences;
        bool isNewlyFull = IsFull && preferences.GetInt(ShownFullKey) == 0;
        if (!isNewlyFull && preferences.GetInt(ShownKey) != 0)
            return false;

        preferences.SetInt(ShownKey, 1);
        if (isNewlyFull)
            preferences.SetInt(ShownFullKey, 1);
        return true;
    }

    /// <summary>
    /// Adds the jewels for a won level, as the server does, and returns their new number. Without a connection, the lobby can't
    /// load it.
    /// </summary>
    public static int Feed()
    {
        Data.piggySavedCoin = Math.Max(Data.piggySavedCoin, Math.Min(Data.piggySavedCoin + Data.piggyEachCoin, Capacity));
        Data.piggyNeedCoin = Math.Max(Data.piggyNeedCoin, Data.piggySavedCoin);
        return Data.piggySavedCoin;
    }

    /// <param name="onEnd">Called in any case, with false when the pig did not arrive.</param>
    public static void Refresh(Action<bool>? onEnd = null) => NetworkMessageFunctions.Net_PiggyBankInfo(data =>
    {
        Data = data ?? Data;
        onEnd?.Invoke(data is { isLoaded: true });
    });
}
