using System.Globalization;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Player;

namespace Gildbrook.Server.Tests.Players;

public sealed class LoginTests : ServerTest
{
    [Fact]
    public void A_new_player_starts_as_the_table_says()
    {
        UserInfoToSave user = LogIn();

        Assert.True(user.is_new);
        Assert.Equal(
            (1, 150, 100, 3), (user.myInfo.current_game_level, user.myInfo.coin, user.myInfo.cash, user.myInfo.myItemList[0].item_cnt));
        Assert.Equal("2026-03-05T15:04:05.000Z", user.myInfo.reg_date);
        Assert.True(int.Parse(user.myInfo.tr_uid, CultureInfo.InvariantCulture) > 0);
        Assert.Equal([Enum_TutorialCode.FirstSlot], user.tutorialProgressList);
        Assert.False(LogIn().is_new);
    }

    [Fact]
    public void The_first_account_takes_the_guest_along_and_others_have_players_of_their_own()
    {
        string guest = LogIn().myInfo.tr_uid;
        PlayerId = "";
        Assert.Equal(guest, LogIn(social: "Otis").myInfo.tr_uid);
        PlayerId = "";
        string other = LogIn(social: "Wilma").myInfo.tr_uid;
        Assert.NotEqual(guest, other);
        Assert.True(Send(new Net_LevelEnd { gid = 1, game_result = true }).result);

        PlayerId = "";
        Assert.Equal((guest, 1), (LogIn().myInfo.tr_uid, LogIn().myInfo.current_game_level));
        Restart();
        (Device, PlayerId) = ("device-2", "");
        Assert.Equal((other, 2), (LogIn(social: "Wilma").myInfo.tr_uid, LogIn().myInfo.current_game_level));
        PlayerId = "";
        Assert.NotEqual(other, LogIn().myInfo.tr_uid);
    }

    [Fact]
    public void An_id_opens_nothing_on_a_device_where_its_player_never_was()
    {
        string id = LogIn().myInfo.tr_uid;
        Device = "device-2";
        Assert.NotEqual(id, LogIn().myInfo.tr_uid);
    }

    /// <summary>The game deletes its offline progress when the server says that the device is known.</summary>
    [Fact]
    public void A_device_stays_new_until_its_player_has_logged_in()
    {
        var first = Send<Net_AuthDevice_Result>(new Net_AuthDevice()).data;
        var second = Send<Net_AuthDevice_Result>(new Net_AuthDevice()).data;
        Assert.Equal((true, true, first.tr_uid), (first.is_new, second.is_new, second.tr_uid));

        Assert.Equal(first.tr_uid, LogIn().myInfo.tr_uid);
        Assert.False(Send<Net_AuthDevice_Result>(new Net_AuthDevice()).data.is_new);
    }

    /// <summary>A computer with an empty clock battery starts with a date in the past.</summary>
    [Fact]
    public void Players_can_log_in_on_every_day_of_the_year()
    {
        Clock.Now = new DateTimeOffset(2019, 12, 30, 12, 0, 0, TimeSpan.Zero);
        for (int day = 0; day < 21; day++)
        {
            LogIn();
            Clock.Now += TimeSpan.FromDays(1);
        }
    }

    [Fact]
    public void Unlimited_lives_run_on_the_server_clock()
    {
        LogIn();
        Send(new Net_StorePurchase { product_id = "qtz_starter_pack", transaction_id = "t1" });
        Clock.Now += TimeSpan.FromSeconds(600);
        Assert.Equal(3000, LogIn().myInfo.myLifeList.Single().expire_remain_time);
        Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(0, LogIn().myInfo.myLifeList.Single().expire_remain_time);
    }

    [Fact]
    public void Names_are_cleaned()
    {
        LogIn();
        var profile = Send<Net_UserProfileResult>(new Net_UserProfile { user_name = "  Classy CRAP\n ", user_pic = 4 }).data;

        Assert.Equal(("Classy ****", 4), (profile.clean_word, profile.input_pic));
        Assert.Equal(("Classy ****", 4), (LogIn().myInfo.user_name, LogIn().myInfo.user_pic));

        string family = "\U0001F468\u200D\U0001F469\u200D\U0001F467";
        Assert.Equal(
            "Twenty-five letters here!",
            Send<Net_UserProfileResult>(new Net_UserProfile { user_name = $"Twenty-five letters here!{family}" }).data.clean_word);
    }
}
