using Gildbrook.Contract.Calls;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Ingame;

/// <summary>Tells the server how a level ended. Levels on trial end in silence.</summary>
public static class LevelResult
{
    /// <summary>A level left by choice. The life stays lost.</summary>
    public static void SendLost()
    {
        if (!LevelTrial.IsRunning)
            NetworkMessageFunctions.Net_LevelEnd(Make(isWon: false, GameState.Instance.CurrentRewardCoin), onComplete: null);
    }

    /// <summary>Pays the coins and moves the player on to the next level. Answers the coins.</summary>
    public static int SendWon()
    {
        GameState state = GameState.Instance;
        LevelDataByFNW level = FenLarkGlobalDataStorage.Instance.loadLevelDataFNW!;
        int coins = state.CurrentRewardCoin + DataManager.GameInfo.GetGameClearCoin(state.RemainMove, level.difficulty);
        if (LevelTrial.IsRunning)
            return coins;

        DataManager.MyInfo.EarnCoin(coins);
        int tickets = PeriodEpisodeSystem.EarnTickets();
        DataManager.UserInfo.MoveToNextGameLevel();
        DataManager.LifeData.AddLife();
        DataManager.StatisticInfo.LevelClear();
        InterstitialCount.AddWonLevel();
        NetworkMessageFunctions.Net_LevelEnd(Make(isWon: true, coins, tickets), onComplete: null);
        DataManager.Instance.SaveProgress();
        return coins;
    }

    private static Net_LevelEnd Make(bool isWon, int coins, int tickets = 0) => new()
    {
        gid = FenLarkGlobalDataStorage.Instance.loadLevelDataFNW!.gid,
        game_result = isWon,
        earn_coins = coins,
        remain_moves = GameState.Instance.RemainMove,
        earnPeriodCurrency = tickets,
    };
}
