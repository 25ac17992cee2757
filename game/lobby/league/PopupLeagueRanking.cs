using Gildbrook.Contract.League;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.League;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Lobby.League;

/// <summary>The ranking of the player's group, with the player's change since the last visit.</summary>
public sealed class PopupLeagueRanking : DefaultPopup
{
    private const float TableHeight = 640;
    private const float LadderWidth = 280;
    private const float TierHeight = 104;
    private const float TierPitch = (TableHeight - 80) / TierPictures.Count;
    private const float MoveSeconds = 0.8f;

    private readonly RewardBubble _bubble = new();
    private readonly LeagueTable _table;
    private readonly Box _ladder = new("Ladder", at: (-524, 75), size: (LadderWidth, TableHeight)) { new Image("panel_well") };
    private readonly Box _home = new("Home", size: (LadderWidth - 20, TierHeight), anchor: Anchor.Bottom)
    {
        new Image("panel_row_own") { TakesPointer = false },
    };
    private int? _newPlace;
    private int _newTier = -1;
    private bool _isContinuing;

    private PopupLeagueRanking() => _table = new LeagueTable((147, 75), TableHeight - 25, _bubble.Show);

    public static SceneObject Build()
    {
        var popup = new PopupLeagueRanking();
        var frame = new WindowFrame("Window", LocalizationText.Show("League_Info_Title"), (1500, 1000), popup.Close);
        frame.Add(PopupLeagueHelp.MakeButton());
        frame.Content.Add(popup._ladder);
        frame.Content.Add(new Box("Well", at: (147, 75), size: (LeagueRankingItem.Width + 30, TableHeight)) { new Image("panel_well") });
        frame.Content.Add(popup._table);
        frame.Content.Add(LeagueCountdown.Build((-508, -336)));
        frame.Content.Add(new PlateButton(
            "Continue",
            Plate.Primary,
            LocalizationText.Show("Common_Button_Continue"),
            popup.OnClickContinue,
            at: (147, -334),
            width: 420));
        frame.Content.Add(popup._bubble);
        return new Box("PopupLeagueRanking") { new Box("Below the title", at: (0, -20)) { frame }, popup };
    }

    /// <summary>Shows the last ranking of the league.</summary>
    public void Set(LeagueInfo league)
    {
        if (league.leagueRankData is not { rankInfo.Count: > 0 } ranking)
            return;

        int place = ranking.rankInfo.FindIndex(static member => member.IsPlayer);
        int before = league.myLank - 1;
        league.myLank = place + 1;
        league.myLeagueType = ranking.rankInfo[0].league_type;
        ReportAttendance(ranking, place);
        ShowTiers(league);
        bool hasMoved = place >= 0 && before >= 0 && before != place;
        _table.Show(ranking, hasMoved ? before : null);
        _newPlace = hasMoved ? place : null;
    }

    public override void OnPopupClosed()
    {
        base.OnPopupClosed();
        DataManager.ContentsDataInfo.LeagueInfo?.LastMove = 0;
        if (_isContinuing && DataManager.ContentsDataInfo.IsLeagueOnGoing() && !DataManager.UserInfo.IsMaxLevelCleared())
            LeagueSystem.Instance.StartLevel();
    }

    protected override void PlayedIn()
    {
        if (_newPlace is { } place)
            _table.Move(place);
        _newPlace = null;
        if (_newTier >= 0)
            _home.TweenAt(new Vector2(0, TierY(_newTier)), MoveSeconds).Ease(Ease.InOutBack);
        _newTier = -1;
    }

    private static float TierY(int tier) => 60 + (tier * TierPitch);

    /// <summary>Sends the analytics event, once for each ranking from the server.</summary>
    private static void ReportAttendance(LeagueRankData ranking, int place)
    {
        LeagueAppevenData league = DataManager.ContentsDataInfo.LeagueAppevenData;
        if (league.isJoinAppevent && place >= 0)
            AppEventManager.AppEvent_League_Attend(
                ranking.rankInfo[place].league_type,
                ranking.rankInfo.Count,
                ranking.rankInfo[place].league_point,
                place + 1);
        league.isJoinAppevent = false;
    }

    private void ShowTiers(LeagueInfo league)
    {
        _ladder.Add(new Box("Caption", at: (0, -36), size: (250, 40), Anchor.Top)
        {
            Theme.Heading(LocalizationText.Show("League_Your_Tier")),
        });
        int before = Math.Clamp(league.myLeagueType - league.LastMove, 0, TierPictures.Count - 1);
        _newTier = before == league.myLeagueType ? -1 : league.myLeagueType;
        _home.At = new Vector2(0, TierY(before));
        _ladder.Add(_home);
        for (int tier = 0; tier < TierPictures.Count; tier++)
        {
            bool isOwn = tier == league.myLeagueType;
            var row = new Box("Tier", at: (0, TierY(tier)), size: (LadderWidth - 20, TierHeight), Anchor.Bottom);
            Box picture = TierPictures.Make(tier, isOwn ? 82 : 74, league.GetLeagueMaxGrade());
            picture.At = new Vector2(-88, 4);
            row.Add(picture);
            row.Add(new Box("Name", at: (40, 4), size: (150, 40))
            {
                new Label(TierPictures.Name(tier), 23, isOwn ? Theme.Ink : Theme.PaleInk)
                {
                    Align = Engine.Fonts.TextAlign.Left,
                    SmallestSize = 20,
                },
            });
            _ladder.Add(row);
        }

        _ladder.Add(new Button(ClickTierImage) { ClickSound = SoundNames.SFX_Click, GivesWay = false });
    }

    private void ClickTierImage() =>
        PopupManager.Instance.ShowPopup<PopupLeagueTierInfo>(PopupLeagueTierInfo.Build).Set(DataManager.ContentsDataInfo.LeagueInfo!);

    private void OnClickContinue()
    {
        _isContinuing = true;
        Close();
    }
}
