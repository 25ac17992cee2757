using Gildbrook.Contract.League;
using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.League;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.League;
using Gildbrook.Game.Services.Social;

namespace Gildbrook.Game.Previews;

/// <summary>Previews of the league's popups, for a league group of thirty players.</summary>
internal static class LeaguePreviews
{
    private const int MemberCount = 30;
    private const int PlayerId = 10482257;

    private static readonly string[] _names =
    [
        "Marmalade",
        "Nana Knits",
        "Capt. Couch",
        "Mr Biscuit",
        "Tilda",
        "Doctor Door",
        "Sir Sawdust",
        "Half a Sofa",
    ];

    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        new("league-invitation", static () => Show<PopupLeagueInfo>(PopupLeagueInfo.Build, static _ => { })),
        new("league-rules", static () => Show<PopupLeagueHelp>(PopupLeagueHelp.Build, static _ => { })),
        new("league-profile", static () => Show<PopupLeagueProfile>(PopupLeagueProfile.Build, static _ => { })),
        new("league-ranking", static () => ShowRanking(before: 4, now: 4)),
        new("league-ranking-photos", static () =>
        {
            ProfilePhoto.ServiceAddress = "https://photos.example";
            if (App.Current.Options.Web is PreviewServer server)
                server.Photo = App.Current.Options.PackageFiles.Read("sale_icon.png") ?? [];
            ShowRanking(before: 5, now: 5);
        }),
        new("league-ranking-rise", static () => ShowRanking(before: 21, now: 2)),
        new("league-ranking-fall", static () => ShowRanking(before: 3, now: 9)),
        new("league-ranking-new-tier", static () => ShowRanking(before: -1, now: 6, tierMove: 1)),
        new("league-medals-at-stake", static () => ScreenPreviews.AddBackground().Add(MakeMedalsAtStake())),
        new("league-result", static () => Show<PopupLeagueReward>(PopupLeagueReward.Build, static popup => popup.Set(MakeResult(6)))),
        new("league-box", static () => Show<LeagueRewardFx>(LeagueRewardFx.Build, static popup => popup.Set(4, MakeReward(0).GetItems()))),
        new("league-tiers", static () => Show<PopupLeagueTierInfo>(PopupLeagueTierInfo.Build, static popup => popup.Set(MakeLeague()))),
        new(
            "league-tier-up",
            static () => Show<PopupLeagueTierInfo>(PopupLeagueTierInfo.Build, static popup => popup.SetResult(1, 1, openTiers: 4))),
        new(
            "league-tier-stay",
            static () => Show<PopupLeagueTierInfo>(PopupLeagueTierInfo.Build, static popup => popup.SetResult(2, 0, openTiers: 6))),
        new(
            "league-tier-down",
            static () => Show<PopupLeagueTierInfo>(PopupLeagueTierInfo.Build, static popup => popup.SetResult(4, -1, openTiers: 6))),
    ];

    private static void Show<T>(Func<SceneObject> build, Action<T> fill)
        where T : PopupBase
    {
        (DataManager.MyInfo.tr_uid, DataManager.MyInfo.user_pic) = ($"{PlayerId}", 0);
        MakeLeague();
        fill((T)ScreenPreviews.Show(build));
    }

    private static void ShowRanking(int before, int now, int tierMove = 0) => Show<PopupLeagueRanking>(PopupLeagueRanking.Build, popup =>
    {
        LeagueInfo league = MakeLeague();
        league.myLank = before + 1;
        league.LastMove = tierMove;
        league.leagueRankData = new LeagueRankData
        {
            success = true,
            rankInfo =
            [
                .. Enumerable
                    .Range(0, MemberCount)
                    .Select(place => Fill(new LeagueRankMemberData { expected_league_result = FindMove(place) }, place, now)),
            ],
            rewardInfo = [.. Enumerable.Range(0, 10).Select(MakeReward)],
        };
        popup.Set(league);
    });

    public static UILeaguePopupCharacter MakeMedalsAtStake()
    {
        DataManager.MyInfo.current_game_level = GameOptionInfo.league_start_level;
        MakeLeague().SetLevelStartInfo(1, 30);
        var hint = new UILeaguePopupCharacter();
        hint.InitLeague();
        return hint;
    }

    private static LeagueInfo MakeLeague()
    {
        LeagueInfo league = DataManager.ContentsDataInfo.InitLeagueInfo(new LeagueInfoData
        {
            joined = true,
            remain_time = 96_000,
            league_max_grade = 6,
        });
        league.myLeagueType = 2;
        return league;
    }

    private static LeagueRewardData MakeResult(int place) => new()
    {
        success = true,
        result_raise = 1,
        myRewardInfo = MakeReward(place),
        rewardInfo = [.. Enumerable.Range(0, 10).Select(MakeReward)],
        rankInfo =
        [
            .. Enumerable
                .Range(0, MemberCount)
                .Select(member => Fill(new LeagueRewardListData { league_result = FindMove(member) }, member, place)),
        ],
    };

    private static LeagueRewardInfo MakeReward(int place) => new()
    {
        reward_type = Math.Max(4 - place, 1),
        reward_1 = 2, reward_1_num = 3, reward_2 = 6, reward_2_num = 1, reward_3 = 19, reward_3_num = place < 3 ? 7200 : 1800,
        reward_4 = 8, reward_4_num = place == 0 ? 2 : 0,
    };

    private static int FindMove(int place) => place < 10 ? 1 : place < 20 ? 0 : -1;

    private static T Fill<T>(T member, int place, int playerPlace)
        where T : LeagueMember
    {
        bool isPlayer = place == playerPlace;
        member.league_type = 2;
        member.tr_uid = isPlayer ? PlayerId : 1000 + place;
        member.league_point = (MemberCount - place) * 40;
        member.user_name = isPlayer ? "Rosie" : _names[place % _names.Length];
        member.user_pic = isPlayer ? 0 : (place * 3) % UserInfo.PictureCount;
        if (place % 8 == 4)
            member.fb_uid = member.fb_name = LocalizationText.Show("Social_Name_3");
        return member;
    }
}
