using System.Text.Json;
using System.Text.Json.Nodes;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;

namespace Gildbrook.Contract.Tests;

public sealed class RecordTests
{
    [Fact]
    public void A_request_begins_with_its_envelope()
    {
        var request = new Net_SelectEpisodeSlot
        {
            messageIdx = 15235,
            version = 1230,
            device_id = "abc",
            itemID = 10011011,
            isPurchase = true,
            slot_version = 1,
            onSuccess = _ => { },
        };

        Assert.Equal(
            """{"messageIdx":15235,"messageType":302,"version":"""
            + """1230,"uri":"/episode/save","tr_uid":"","device_id":"abc","device":"android","isFromFailedCache":"""
            + """false,"itemID":10011011,"isPurchase":true,"slot_version":1}""",
            RecordJson.Write(request));
    }

    [Fact]
    public void A_saved_player_keeps_nothing_of_the_session()
    {
        var user = new UserInfoToSave { myInfo = { fb_user_name = "x", LastEarnCoin = 5, myItemList = [new MyItemInfo { iid = 2 }] } };
        user.statisticInfo.level_try_all_count_this_session = 4;
        user.myInfo.myItemList[0].UpdateCount(3);

        string text = user.ToFileText();

        string[] own =
        [
            "is_new", "myInfo", "statisticInfo", "lifeData", "tutorialProgressList", "tutorialIngameProgressList", "ev_saleInfo",
            "periodEpisodeInfo",
        ];
        Assert.Equal(own, JsonNode.Parse(text)!.AsObject().Select(member => member.Key));
        Assert.Contains(
            """{"tr_uid":"","current_game_level":0,"coin":0,"cash":0,"avgPayPrice":"0.00","spoRemainTime":"""
            + """0,"myItemList":[{"iid":2,"item_cnt":3,"expire_remain_time":0}],"pay_count":"""
            + """0,"myLifeList":[],"user_name":"","user_pic":-1,"fb_name":0,"reg_date":""}""",
            text);
        Assert.Contains("\"level_try_all_count_this_session\":0", text);
    }

    [Theory]
    [InlineData(0, 0, 100)]
    [InlineData(0, 6, 130)]
    [InlineData(0, 14, 150)]
    [InlineData(1, 99, 151)]
    [InlineData(7, 0, 101)]
    public void Clear_coins_follow_difficulty_and_moves_left(int difficulty, int movesLeft, int coins)
    {
        var table = RecordJson.Read<GameResultCalcTable>(
            """{"version":3,"remainMoveValueList":[5],"basicClearCoin":[100,101],"adClearCoin":1.5}""")!;

        Assert.Equal(coins, table.GetClearCoin(difficulty, table.GetCoin(movesLeft)));
        Assert.Equal((3, 1.5f), (table.GetVersion(), table.GetClearAddCoinRateByAD()));
    }

    /// <summary>Code that reads records relies on this: a field missing in the JSON has its default value, never null.</summary>
    [Fact]
    public void No_field_of_a_new_record_is_absent()
    {
        Type[] records = [.. typeof(NetMessage).Assembly.GetExportedTypes().Where(type =>
            type is { IsClass: true, IsAbstract: false, IsGenericTypeDefinition: false }
                && type.GetConstructor([]) is not null
                && type != typeof(BoardCellData))];
        Assert.Contains(typeof(EpisodeData), records);

        foreach (Type type in records)
        {
            object record = Activator.CreateInstance(type)!;
            string written = RecordJson.Write(record);
            Assert.Equal(written, RecordJson.Write(RecordJson.Read(type, "{}")!));
            foreach (JsonProperty member in JsonDocument.Parse(written).RootElement.EnumerateObject())
                Assert.True(
                    type.GetField(member.Name) is not { } field || field.GetValue(record) is not null, $"{type.Name}.{member.Name}");
        }
    }

    /// <summary>
    /// Saved furniture refers to a slot by its position in the list, so a removed slot must not shift the others.
    /// </summary>
    [Theory]
    [InlineData("""{"slotID":1001301},{"slotID":1001302}""", "")]
    [InlineData("""{"slotID":1001301},{"slotID":1001301,"price":5},{"slotID":1001302}""", "slotID 1001301 is there twice")]
    [InlineData("""{"slotID":1001301},null,{"slotID":1001302}""", "A DecorationItemSlot has no slotID")]
    [InlineData("", null)]
    [InlineData("""{"slotID":1001302}""", null)]
    [InlineData("""{"slotID":1001301},{"slotID":1001301},{"slotID":1001303}""", null)]
    public void Only_repeated_or_empty_slots_of_a_room_are_left_out(string slots, string? leftOut)
    {
        List<string> reasons = [];
        EpisodeData Read(string bundle) => RoomFiles.ReadRoom(
            bundle, $$"""{"episodeNo":1,"episodeSubNo":3,"listDecorationSlots":[{{slots}}]}""", reasons.Add);
        Assert.Throws<InvalidDataException>(() => Read("episodedata001-2"));
        reasons.Clear();
        if (leftOut is null)
        {
            Assert.Throws<InvalidDataException>(() => Read("episodedata001-3"));
            return;
        }

        Assert.Equal(
            [(1001301, 0), (1001302, 0)], Read("episodedata001-3").listDecorationSlots.Select(static slot => (slot.slotID, slot.price)));
        Assert.Equal(leftOut, string.Join(',', reasons));
    }
}
