using Gildbrook.Game.Data;
using Gildbrook.Game.Services.Support;

namespace Gildbrook.Game.Tests.Services.Support;

public sealed class SendMailToCSTests
{
    /// <summary>The support finds the player by these details.</summary>
    [Fact]
    public void The_e_mail_names_the_player_their_level_and_their_computer()
    {
        using var shipped = new ShippedApp();
        DataManager.MyInfo.tr_uid = "1234";
        DataManager.MyInfo.current_game_level = 7;
        DataManager.MyInfo.pay_count = 2;
        SendMailToCS.SendMail();

        string[] mail = Uri.UnescapeDataString(Assert.Single(shipped.OpenedLinks).AbsoluteUri).Split('\n', StringSplitOptions.TrimEntries);
        Assert.StartsWith("mailto:help@gildbrook.example?subject=", mail[0], StringComparison.Ordinal);
        Assert.Equal(["UID:1234", "EpisodeCode:10011", "Level:7", "PC:2", ""], mail[^5..]);
    }
}
