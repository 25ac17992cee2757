using Gildbrook.Contract.Calls;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Lobby.Lives;
using Gildbrook.Game.Lobby.Promotion;
using Gildbrook.Game.Services.Ads;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Ingame;

/// <summary>
/// What the end of a level brings the player, and the word of it to the server. Nobody waits for the answer, and a refusal
/// takes nothing back here; the next login brings what the server knows. Levels on trial end without a trace.
/// </summary>
public static class LevelResult
{
    /// <summary>Whether the player goes home with a life less if the level that runs is not won.</summary>
    public static bool CostsLife => !LevelTrial.IsRunning && LifeSystem.Instance.IsOneMissing;

    /// <summary>A level left by choice. The life stays lost, whatever the server answers.</summary>
    /// <param name="coins">Collected on the board.</param>
    public static void GiveUp(int coins, int remainingMoves)
    {
        if (LevelTrial.IsRunning)
            return;

        NetworkMessageFunctions.Net_LevelEnd(Make(isWon: false, coins, remainingMoves), onComplete: null);
        DataManager.StatisticInfo.LevelFail();
    }

    /// <summary>A level that the player has not managed, which may bring up another game at home. The server is not told, so nothing can be refused.</summary>
    public static void Lose()
    {
        if (LevelTrial.IsRunning)
            return;

        DataManager.StatisticInfo.LevelFail();
        DataManager.ContentsDataInfo.NotePartyLevel(isWon: false);
        OM_CrossPromotionBase.Instance.NoteLevel(isLost: true);
    }

    /// <summary>Pays the coins and moves the player on to the next level; both last until the next login if the server refuses them. Answers the coins.</summary>
    /// <param name="boardCoins">Collected on the board.</param>
    public static int Win(int boardCoins, int remainingMoves)
    {
        LevelDataByFNW level = FenLarkGlobalDataStorage.Instance.loadLevelDataFNW!;
        int coins = boardCoins + DataManager.GameInfo.GetGameClearCoin(remainingMoves, level.difficulty);
        if (LevelTrial.IsRunning)
            return coins;

        DataManager.UserInfo.WinLevel(coins);
        int tickets = PeriodEpisodeSystem.EarnTickets();
        AppEventManager.AppEvent_LEVEL_CLEARED(level.gid, level.difficulty, coins, earnCoinBonus: 0, playTime: 0);
        InterstitialCount.AddWonLevel();
        NetworkMessageFunctions.Net_LevelEnd(Make(isWon: true, coins, remainingMoves, tickets), onComplete: null);
        DataManager.Instance.SaveProgress();
        return coins;
    }

    private static Net_LevelEnd Make(bool isWon, int coins, int remainingMoves, int tickets = 0) => new()
    {
        gid = FenLarkGlobalDataStorage.Instance.loadLevelDataFNW!.gid,
        game_result = isWon,
        earn_coins = coins,
        remain_moves = remainingMoves,
        earnPeriodCurrency = tickets,
    };
}
