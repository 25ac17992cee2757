using Gildbrook.Contract.Events;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;

namespace Gildbrook.Game.Lobby.PiggyBank;

/// <summary>What the server last said about the player's piggy bank.</summary>
public static class PiggyBankInfo
{
    private static readonly AppState<PiggyBankData> _piggyBankData = new(static () => new PiggyBankData());

    /// <summary>Another record with each answer.</summary>
    public static PiggyBankData Data
    {
        get => _piggyBankData.Value;
        internal set => _piggyBankData.Value = value;
    }

    public static bool IsOnPiggy => GameOptionInfo.Piggy_on && DataManager.UserInfo.GetCurrentGameLevel() >= GameOptionInfo.Piggy_start_level;

    public static bool CanUsePiggy => IsOnPiggy && Data.isLoaded;

    public static bool IsFull => Data.piggySavedCoin > 0 && Data.piggySavedCoin >= Data.piggyNeedCoin;

    /// <summary>1 empty, 2 filling, 3 full: the numbers of its pictures.</summary>
    public static int Fullness => IsFull ? 3 : Data.piggySavedCoin > 0 ? 2 : 1;

    /// <summary>The most jewels that the pig can hold.</summary>
    public static int Capacity => Data.piggyNum switch { 1 => 550, 2 => 700, 3 => 990, _ => 0 };

    public static void Refresh() => NetworkMessageFunctions.Net_PiggyBankInfo(static data => Data = data);
}
