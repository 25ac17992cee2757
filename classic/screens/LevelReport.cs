using Gildbrook.Classic.Lobby;
using Gildbrook.Contract.Calls;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Lobby.Promotion;
using Gildbrook.Game.Services.Ads;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Classic.Screens;

/// <summary>Tells the server how a level ended, and pays for a won one.</summary>
internal static class LevelReport
{
    /// <param name="onPaid">Hears the coins and the event's tickets once they are the player's.</param>
    public static void Win(Action<int, int> onPaid)
    {
        IngameDataStorage store = IngameDataStorage.Instance;
        int[] specials = CountSpecials();
        store.totalCoin = DataManager.GameInfo.GetGameClearCoin(store.moveCount.Value, specials, store.loadedLevelData.difficulty);
        int tickets = PeriodEpisodeSystem.AddPeriodCurrency(store.ticketCount.Value);
        NetworkMessageFunctions.Net_LevelEnd(Make(isWon: true, specials, tickets), (_, coins) =>
        {
            DataManager.MyInfo.EarnCoin(coins);
            if (!CustomSceneManager.IS_FROM_TEST_LOBBY)
                TellWon(store, coins);
            DataManager.LifeData.AddLife();
            if (store.loadedLevelData.gid == DataManager.MyInfo.GetCurrentGameLevel())
                DataManager.UserInfo.MoveToNextGameLevel();
            if (!CustomSceneManager.IS_FROM_TEST_LOBBY)
                DataManager.StatisticInfo.LevelClear();
            InterstitialCount.AddWonLevel();
            DataManager.StatisticInfo.level_fail_continue_count = 0;
            DataManager.Instance.SaveProgress();
            onPaid(coins, tickets);
        });
    }

    public static void Lose()
    {
        DataManager.StatisticInfo.level_fail_continue_count++;
        if (!CustomSceneManager.IS_FROM_TEST_LOBBY)
        {
            LevelData level = IngameDataStorage.Instance.loadedLevelData;
            AppEventManager.AppEvent_LEVEL_FAILED(level.gid, level.game_mode, SecondsPlayed(level));
            AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL($"9998.Level Failed{level.gid}");
            if (DataManager.LifeData.life_count == 0)
                AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("9999. No More Lives");
            OM_CrossPromotionBase.Instance.NoteLostLevel();
            DataManager.StatisticInfo.LevelFail();
        }

        InterstitialCount.AddLostLevel();
        NetworkMessageFunctions.Net_LevelEnd(Make(isWon: false, []), onComplete: null);
    }

    private static void TellWon(IngameDataStorage store, int coins)
    {
        LevelData level = store.loadedLevelData;
        AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL_forLevelPlay(level.gid, isStart: false);
        AppEventManager.AppEvent_LEVEL_CLEARED(level.gid, level.game_mode, coins, earnCoinBonus: 0, SecondsPlayed(level));
        AppEventManager.AppEvent_COIN_EARNED(level.gid, coins, isNormal: true);
    }

    /// <summary>Up to the next ten.</summary>
    private static int SecondsPlayed(LevelData level) => ((int)Math.Round(App.Current.Clock.RealTime - level.startTimeStamp) + 9) / 10 * 10;

    /// <summary>Boomerangs, rockets, TNTs and UFOs that were not needed.</summary>
    private static int[] CountSpecials()
    {
        int[] counts = new int[4];
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSpecialBlockTiles())
        {
            int kind = slot.getBlock() switch { BlockBoomerang => 0, BlockRocket => 1, BlockTNT => 2, BlockUFO => 3, _ => -1 };
            if (kind >= 0)
                counts[kind]++;
        }

        return counts;
    }

    private static Net_LevelEnd Make(bool isWon, int[] specials, int tickets = 0)
    {
        IngameDataStorage store = IngameDataStorage.Instance;
        return new Net_LevelEnd
        {
            gid = store.loadedLevelData.gid,
            game_result = isWon,
            remain_items = specials,
            earn_coins = isWon ? store.totalCoin : 0,
            remain_moves = isWon ? store.moveCount.Value : 0,
            ingameItem1 = store.ingameItem1,
            ingameItem2 = store.ingameItem2,
            ingameItem3 = store.ingameItem3,
            ingameItem4 = store.ingameItem4,
            addMove3 = store.addMove3,
            addMove5 = store.addMove5,
            bigQuery = store.BigQueriesDatas,
            earnPeriodCurrency = tickets,
        };
    }
}
