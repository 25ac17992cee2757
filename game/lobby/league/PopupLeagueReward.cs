using Gildbrook.Contract.League;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.League;

/// <summary>How a league has ended: the first three and the player.</summary>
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
        popup._frame.Content.Add(new Box("Caption", at: (0, -64), size: (600, 50)) { Theme.Heading(LocalizationText.Show("League_YourRank")) });
        popup._frame.Content.Add(new PlateButton("Okay", Plate.Primary, LocalizationText.Show("Ingame_finale_OK"), popup.Close, at: (0, 62), anchor: Anchor.Bottom));
        return new Box("PopUpLeagueReward") { new Box("Below the title", at: (0, -20)) { popup._frame }, popup };
    }

    public void Set(LeagueRewardData result)
    {
        string id = DataManager.GetTRUID();
        for (int place = 0; place < result.rankInfo.Count; place++)
        {
            if (place < Winners)
                AddRow(result, place, FirstRowY - (place * RowPitch));
            if ($"{result.rankInfo[place].tr_uid}" == id)
                AddRow(result, place, OwnRowY);
        }

        _frame.Content.Add(_bubble);
    }

    private void AddRow(LeagueRewardData result, int place, float y)
    {
        LeagueRewardListData member = result.rankInfo[place];
        var row = new LeagueRankingItem(_bubble.Show) { LocalPosition = new Vector3(0, y, 0) };
        row.Show(member, place, member.league_result, result.rewardInfo.ElementAtOrDefault(place));
        _frame.Content.Add(row);
    }
}
