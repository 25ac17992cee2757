using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Data;

/// <summary>Results of the player's last levels, and purchases.</summary>
public static class Statistics
{
    private const string SuccessKey = "current_level_success_count";
    private const string FailKey = "current_level_fail_count";

    extension(UserStatisticInfo statistic)
    {
        /// <summary>Loads the statistics. The preferences have priority over the player's file.</summary>
        public void Init()
        {
            statistic.current_level_success_count = App.Current.Preferences.GetInt(SuccessKey);
            statistic.current_level_fail_count = App.Current.Preferences.GetInt(FailKey);
        }

        public void LevelStart()
        {
            statistic.current_level_try_count++;
            statistic.level_try_all_count_this_session++;
        }

        public void LevelFail()
        {
            statistic.current_level_fail_count++;
            statistic.current_level_success_count = 0;
            statistic.KeepStreaks();
        }

        public void LevelClear()
        {
            statistic.current_level_success_count++;
            statistic.current_level_fail_count = 0;
            statistic.current_level_try_count = 0;
            statistic.KeepStreaks();
        }

        /// <summary>Counts a purchase with money.</summary>
        public void UpdatePurchaseInfo(int jewelCount)
        {
            statistic.purchase.UpdatePurchaseInfo(jewelCount);
            DataManager.MyInfo.AddPayCount();
        }

        private void KeepStreaks()
        {
            App.Current.Preferences.SetInt(SuccessKey, statistic.current_level_success_count);
            App.Current.Preferences.SetInt(FailKey, statistic.current_level_fail_count);
        }
    }
}
