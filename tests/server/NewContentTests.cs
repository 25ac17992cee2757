using System.Runtime.CompilerServices;
using Gildbrook.Content;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Server.Content;

namespace Gildbrook.Server.Tests;

/// <summary>New prices are published while the server is running.</summary>
public sealed class NewContentTests : ServerTest
{
    private ServedFolder _served = null!;

    private string Folder => Path.Combine(Path.GetDirectoryName(DatabaseFile)!, "served");

    [Fact]
    public void A_device_keeps_its_prices_until_it_has_been_away_for_long()
    {
        int jewels = LogIn().myInfo.cash;
        WeakReference former = FindContent();
        Publish(price: 7, day: 2);
        foreach (int days in new[] { 0, 25, 25 })
        {
            Clock.Now += TimeSpan.FromDays(days);
            LogInElsewhere();
            Assert.Equal(5, Buy());
        }

        Clock.Now += TimeSpan.FromDays(35);
        LogInElsewhere();
        Assert.Equal(7, Buy());
        GC.Collect();
        Assert.False(former.IsAlive);

        int Buy()
        {
            int before = jewels;
            jewels = Send<Net_IngameItemPurchaseResult>(new Net_IngameItemPurchase { iid = 2, bundle_id = 1 }).data.remain_cash;
            return before - jewels;
        }
    }

    [Fact]
    public void Content_without_levels_does_not_replace_the_former()
    {
        File.WriteAllText(Path.Combine(Folder, "levels", "levels.json"), "[]");
        Publish(price: 7, day: 2);
        LogInElsewhere();
        Assert.Single(_served.Content.Levels);
    }

    protected override GameServer Open()
    {
        (string File, string Text)[] files =
        [
            ("tables/newPlayer.json", """{"myInfo":{"cash":100}}"""),
            ("tables/optionList.json", """[{"oid":1,"option_value":"1"}]"""),
            ("levels/levels.json", """[{"gid":1}]"""),
            ("classic/levels.json", "[]"),
        ];
        foreach ((string file, string text) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(Folder, file))!);
            File.WriteAllText(Path.Combine(Folder, file), text);
        }

        Publish(price: 5, day: 1);
        _served = new ServedFolder(Folder, Record, ContentFolder.Path);
        return new GameServer(_served, DatabaseFile, Clock, Record);
    }

    private void Publish(int price, int day)
    {
        string shop = $$"""{"shopItemList":[{"iid":2,"bundle_1_cnt":1,"bundle_1_price":{{price}}}]}""";
        File.WriteAllText(Path.Combine(Folder, "tables", "shopInfo.json"), shop);
        string versions = Path.Combine(Folder, GameContent.VersionsFile);
        File.WriteAllText(versions, "{}");
        File.SetLastWriteTimeUtc(versions, new DateTime(2026, 1, day, 0, 0, 0, DateTimeKind.Utc));
    }

    /// <summary>Not inlined, since the caller's frame would keep the content in memory.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference FindContent() => new(_served.Content);

    private void LogInElsewhere()
    {
        (string device, string player) = (Device, PlayerId);
        (Device, PlayerId) = ("device-2", "");
        Send(new Net_CheckVersion());
        LogIn();
        (Device, PlayerId) = (device, player);
    }
}
