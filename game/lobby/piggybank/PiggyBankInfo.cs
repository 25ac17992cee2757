using Gildbrook.Contract.Events;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;

namespace Gildbrook.Game.Lobby.PiggyBank;

/// <summary>What the server last said about the player's piggy bank.</summary>
public static class PiggyBankInfo
{
    /// <summary>1 once the popup of a full pig has opened by itself; a purchase makes it 0 again.</summary>
    public const string ShownFullKey = "shownFirstFullPopUp";

    /// <summary>1 once the popup has opened by itself at all.</summary>
    private const string ShownKey = "piggyOldMember";

    /// <inheritdoc cref="ContentsData.PiggyBank"/>
    public static PiggyBankData Data
    {
        get => DataManager.ContentsDataInfo.PiggyBank;
        internal set => DataManager.ContentsDataInfo.PiggyBank = value;
    }

    public static bool IsOnPiggy => GameOptionInfo.Piggy_on && DataManager.UserInfo.GetCurrentGameLevel() >= GameOptionInfo.Piggy_start_level;

    public static bool CanUsePiggy => IsOnPiggy && Data.isLoaded;

    public static bool IsFull => Data.piggySavedCoin > 0 && Data.piggySavedCoin >= Data.piggyNeedCoin;

    /// <summary>1 empty, 2 filling, 3 full: the numbers of its pictures.</summary>
    public static int Fullness => IsFull ? 3 : Data.piggySavedCoin > 0 ? 2 : 1;

    /// <summary>The most jewels that the pig can hold.</summary>
    public static int Capacity => ShippedTables.GetPiggyBank(Data.piggyNum).capacity;

    /// <summary>Whether the popup may open by itself: once to show newcomers their pig, and once for each full one. Asking counts as opening.</summary>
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

    /// <param name="onEnd">Runs in any case.</param>
    public static void Refresh(Action? onEnd = null) => NetworkMessageFunctions.Net_PiggyBankInfo(data =>
    {
        Data = data ?? Data;
        onEnd?.Invoke();
    });
}
