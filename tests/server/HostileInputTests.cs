using System.Text;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;

namespace Gildbrook.Server.Tests;

public sealed class HostileInputTests : ServerTest
{
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("12")]
    [InlineData("{}")]
    [InlineData("{\"device_id\":null}")]
    [InlineData("{\"device_id\":\"a\"")]
    [InlineData("{\"device_id\":\"a\",\"tr_uid\":\"\\ud800\"}")]
    [InlineData("\0\u0001")]
    public void Unreadable_requests_are_given_up(string body)
    {
        ServerReply reply = Server.Handle("/auth/login", body);

        Assert.Equal(400, reply.Status);
        NetErrorMessage error = RecordJson.Read<NetErrorMessage>(reply.Body)!;
        Assert.Equal((false, (int)Enum_NetErrorCode.IndexError), (error.result, error.error));
    }

    [Fact]
    public void Huge_and_deep_requests_are_given_up()
    {
        Assert.Equal(413, Server.Handle("/auth/login", new string(' ', 2_000_000)).Status);
        Assert.Equal(400, Server.Handle("/auth/login", $"{{\"device_id\":\"{new string('a', 500)}\"}}").Status);
        Assert.Equal(400, Server.Handle("/auth/login", "{\"x\":" + new string('[', 500_000)).Status);
        Assert.Equal(404, Server.Handle("/auth/../players.db", "{}").Status);
    }

    [Fact]
    public void Texts_never_reach_the_store_as_commands()
    {
        string id = LogIn().myInfo.tr_uid;
        const string Evil = "x'); DROP TABLE player; --";
        (Device, PlayerId) = (Evil, $"{id} OR 1=1");
        Assert.NotEqual(id, LogIn(social: Evil).myInfo.tr_uid);

        (Device, PlayerId) = ("device-1", "");
        Assert.Equal(id, LogIn().myInfo.tr_uid);
    }

    /// <summary>Sends all requests of a whole session with bytes changed, removed or doubled at random.</summary>
    [Fact]
    public void No_damaged_request_breaks_the_server()
    {
        LogIn();
        NetMessage[] requests =
        [
            new Net_CheckVersion(), new Net_AuthDevice(), new Net_Login { fb_uid = "f" }, new Net_EpisodeProgressInfo(),
            new Net_LevelStart { gid = 1 },
            new Net_LevelEnd { gid = 1, game_result = true, earn_coins = 70, bigQuery = [new IngamePlayDataBigQuery()] },
            new Net_LevelEnd_ExtraCoins { gid = 1, use_cash = true }, new Net_IngameItemPurchase { iid = 2, bundle_id = 1 },
            new Net_IngameItemUse { iid = 2 },
            new Net_ADReward { reward_id = 2 }, new Net_UseJewel { type = Enum_JewelUseType.Move5 },
            new Net_LoadNewLevels { from_level = 1, to_level = 9 },
            new Net_SwitchEpisode { episodeCode = 10011 }, new Net_SelectEpisodeSlot { itemID = 10011011, isPurchase = true },
            new Net_EpisodeClear { episodeCode = 10011 }, new Net_SetEpisodePrologue { episodeCode = 10011 },
            new Net_UserProfile { user_name = "A" },
            new Net_StorePurchase { product_id = "qtz_jewel_110_new", transaction_id = "t" },
        ];
        var random = new Random(5);
        const string Signs = "\"{}[],:-0123456789eE.\\u tfn\0é";
        for (int i = 0; i < 4000; i++)
        {
            NetMessage request = requests[random.Next(requests.Length)];
            (request.device_id, request.messageIdx) = (Device, random.Next(3) == 0 ? -random.Next() : random.Next());
            var body = new StringBuilder(RecordJson.Write(request));
            for (int changes = random.Next(4); changes > 0; changes--)
            {
                int at = random.Next(body.Length);
                if (random.Next(2) == 0)
                    body[at] = Signs[random.Next(Signs.Length)];
                else
                    body.Remove(at, random.Next(Math.Min(20, body.Length - at)));
            }

            ServerReply reply = Server.Handle(request.uri, body.ToString());

            Assert.True(reply.Status is 200 or 400, $"{reply.Status} for {request.uri} {body}");
        }

        var after = LogIn().myInfo;
        Assert.True(after.coin >= 0 && after.cash >= 0 && after.current_game_level is >= 1 and <= 4);
    }
}
