using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Data;

/// <summary>How the player's last levels went, and what he has bought.</summary>
public static class Statistics
{
    extension(UserStatisticInfo statistic)
    {
        public void LevelStart()
        {
            statistic.current_level_try_count++;
            statistic.level_try_all_count_this_session++;
        }

        public void LevelFail()
        {
            statistic.current_level_fail_count++;
            statistic.current_level_success_count = 0;
        }

        public void LevelClear()
        {
            statistic.current_level_success_count++;
            statistic.current_level_fail_count = 0;
            statistic.current_level_try_count = 0;
        }

        /// <summary>With it the player has paid once more.</summary>
        public void UpdatePurchaseInfo(int jewelCount)
        {
            statistic.purchase.UpdatePurchaseInfo(jewelCount);
            DataManager.MyInfo.AddPayCount();
        }
    }
}
