using Gildbrook.Contract.League;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Shop;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Lobby.League;

/// <summary>The result of a league: the first three places and the player.</summary>
public sealed class PopupLeagueReward : DefaultPopup
{
    private const int Winners = 3;
    private const float FirstRowY = 290;
    private const float RowPitch = 114;
    private const float OwnRowY = -148;

    private readonly RewardBubble _bubble = new();
    private readonly WindowFrame _frame;

    private PopupLeagueReward() => _frame = new WindowFrame("Window", LocalizationText.Show("League_Result_Title"), (1240, 960), Close);

    public static SceneObject Build()
    {
        var popup = new PopupLeagueReward();
        popup._frame.Add(PopupLeagueHelp.MakeButton());
        popup._frame.Content.Add(new Box("Caption", at: (0, -64), size: (600, 50))
        {
            Theme.Heading(LocalizationText.Show("League_YourRank")),
        });
        popup._frame.Content.Add(new PlateButton(
            "Okay",
            Plate.Primary,
            LocalizationText.Show("Ingame_finale_OK"),
            popup.Close,
            at: (0, 62),
            anchor: Anchor.Bottom));
        return new Box("PopupLeagueReward") { new Box("Below the title", at: (0, -20)) { popup._frame }, popup };
    }

    public void Set(LeagueRewardData result)
    {
        ReportResult(result, result.rankInfo.FindIndex(static member => member.IsPlayer) + 1);
        for (int place = 0; place < result.rankInfo.Count; place++)
        {
            if (place < Winners)
                AddRow(result, place, FirstRowY - (place * RowPitch));
            if (result.rankInfo[place].IsPlayer)
                AddRow(result, place, OwnRowY);
        }

        _frame.Content.Add(_bubble);
    }

    /// <param name="rank">Place from 1, or 0 when the player is not in the list.</param>
    private static void ReportResult(LeagueRewardData result, int rank)
    {
        if (DataManager.ContentsDataInfo.LeagueInfo is not { } league)
            return;

        LeagueRewardListData? player = rank > 0 ? result.rankInfo[rank - 1] : null;
        league.LastMove = player?.league_result ?? 0;
        league.myLeagueType = player?.league_type ?? league.myLeagueType;
        string reward = string.Concat(result.myRewardInfo.GetItems().Select(static item => NameReward(item.Id, item.Count)));
        AppEventManager.AppEvent_League_Reward(league.LastMove, rank, reward);
        league.LeagueIconClickSet();
    }

    /// <summary>Returns the name of a reward for analytics events. Unlimited lives are given in minutes.</summary>
    private static string NameReward(int item, int count) => item switch
    {
        (int)Enum_ItemIID.Hammer => $"Hammer+{count},",
        (int)Enum_ItemIID.Rocket_V => $"Drill+{count},",
        (int)Enum_ItemIID.Rocket_H => $"Vacuum+{count},",
        (int)Enum_ItemIID.Bomb => $"Bomb+{count},",
        (int)BOOSTER_IID.ROCKET => $"Rocket+{count},",
        (int)BOOSTER_IID.TNT => $"TNT+{count},",
        (int)BOOSTER_IID.WILD => $"MirrorBall+{count},",
        ItemAmount.Life => $"Life+{count},",
        ItemAmount.FirstUnlimitedLife => $"UnlimitLife+{count / 60},",
        _ => "",
    };

    private void AddRow(LeagueRewardData result, int place, float y)
    {
        LeagueRewardListData member = result.rankInfo[place];
        var row = new LeagueRankingItem(_bubble.Show) { LocalPosition = new Vector3(0, y, 0) };
        row.Show(member, place, member.league_result, result.rewardInfo.ElementAtOrDefault(place));
        _frame.Content.Add(row);
    }
}
