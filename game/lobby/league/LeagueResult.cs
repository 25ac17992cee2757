using Gildbrook.Contract.League;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.League;

/// <summary>Shows the result of a league: the table, the player's reward box, and the new tier.</summary>
/// <param name="onEnd">Called when the player has closed the last window.</param>
internal sealed class LeagueResult(LeagueRewardData result, Action onEnd)
{
    public void Show()
    {
        var table = PopupManager.Instance.ShowPopup<PopupLeagueReward>(PopupLeagueReward.Build);
        table.Set(result);
        table.SetPopupClosedAction(ShowBox);
    }

    private void ShowBox()
    {
        if (result.myRewardInfo.GetItems().Length == 0)
        {
            ShowTier();
            return;
        }

        var box = PopupManager.Instance.ShowPopup<LeagueRewardFx>(LeagueRewardFx.Build);
        box.Set(result.myRewardInfo.reward_type, result.myRewardInfo.GetItems());
        box.SetPopupClosedAction(() => UILobbyMain.LetRewardsLand(LobbyFlight.Length, ShowTier));
    }

    private void ShowTier()
    {
        int tier = result.rankInfo.Find(static member => member.IsPlayer)?.league_type ?? 0;
        var street = PopupManager.Instance.ShowPopup<PopupLeagueTierInfo>(PopupLeagueTierInfo.Build);
        street.SetResult(tier, result.result_raise, DataManager.ContentsDataInfo.LeagueInfo?.GetLeagueMaxGrade() ?? TierPictures.Count);
        street.SetPopupClosedAction(onEnd);
    }
}
