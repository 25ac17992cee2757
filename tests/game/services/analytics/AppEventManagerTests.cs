using System.Text.Json;
using Gildbrook.Contract.League;
using Gildbrook.Contract.Player;
using Gildbrook.Engine;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Services.Ads;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Tests.Services.Analytics;

public sealed class AppEventManagerTests : IDisposable
{
    private readonly App _app = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void The_social_network_hears_all_and_analytics_at_most_25_texts_and_only_once_it_is_ready()
    {
        var parameters = new OrderedDictionary<string, object>();
        for (int i = 0; i < 30; i++)
            parameters.Add($"P{i}", i == 1 ? Enum_AD_Type.Life_Popup : i == 2 ? 0.5 : i);
        AppEventManager.SendEvent("EARLY", parameters);
        AppEventManager.FireBaseInitialized = true;
        AppEventManager.SendEvent("LATE", parameters, valueToSum: 7);

        JsonElement[] lines = Read();
        Assert.Equal(["EARLY social 30", "LATE social 30", "LATE analytics 25"], lines.Select(static line =>
            $"{line.GetProperty("event")} {line.GetProperty("service")} {line.GetProperty("parameters").EnumerateObject().Count()}"));
        string[] sent = [.. lines.Select(static line => line.GetProperty("parameters").GetRawText())];
        Assert.StartsWith("""{"P0":0,"P1":"Life_Popup","P2":0.5,""", sent[1], StringComparison.Ordinal);
        Assert.StartsWith("""{"P0":"0","P1":"Life_Popup","P2":"0.5",""", sent[2], StringComparison.Ordinal);
        Assert.Equal(7, lines[1].GetProperty("sum").GetInt32());
    }

    [Fact]
    public void A_purchase_step_without_a_name_is_told_without_it()
    {
        AppEventManager.AppEvent_PURCHASE_STEP("pack", IAP_PURCHASE_STEP.PURCHASE_REQUEST);
        AppEventManager.AppEvent_PURCHASE_STEP("pack", IAP_PURCHASE_STEP.PURCHASE_SUCCESS);
        string[] expected =
        [
            """{"PLAYER_UID":"","RECEIPT_ID":"N/A","PRODUCT_ID_INTERNAL":"pack","RESTORE_ERROR":"N/A"}""",
            """{"PLAYER_UID":"","STEP":"2 - 1: PURCHASE_SUCCESS","RECEIPT_ID":"N/A","PRODUCT_ID_INTERNAL":"pack","RESTORE_ERROR":"N/A"}""",
        ];
        Assert.Equal(expected, Read().Select(static line => line.GetProperty("parameters").GetRawText()));
    }

    [Fact]
    public void Medals_tell_what_has_helped_in_the_level_that_brought_them()
    {
        DataManager.ContentsDataInfo.InitLeagueInfo(new LeagueInfoData { joined = true, remain_time = 900 });
        FenLarkGlobalDataStorage.Instance.AddBooster(new START_BOOSTER_DATA(BOOSTER_IID.TNT));
        NetworkMessageFunctions.Net_LevelStart(1, null);
        foreach (Enum_ItemIID item in (Enum_ItemIID[])[Enum_ItemIID.Bomb, Enum_ItemIID.Hammer, Enum_ItemIID.Hammer])
            NetworkMessageFunctions.Net_IngameItemUse((int)item);
        AppEventManager.AppEvent_League_Get_Medal(40, isMedalBuff: false);
        FenLarkGlobalDataStorage.Instance.AllClearBooster();
        NetworkMessageFunctions.Net_LevelStart(2, null);
        AppEventManager.AppEvent_League_Get_Medal(40, isMedalBuff: false);

        Assert.Equal(["TNT+1 Hammer+2Bomb+1", "NONE NONE"], Read().Select(
            static line => line.GetProperty("parameters")).Select(static sent =>
            $"{sent.GetProperty("IS_START_ITEM_USED")} {sent.GetProperty("IS_INGAME_ITEM_USED")}"));
    }

    private JsonElement[] Read() =>
        [
            .. _app.Options.DataFiles
                .ReadText("events.jsonl")!
                .Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(static line => JsonDocument.Parse(line).RootElement),
        ];
}
