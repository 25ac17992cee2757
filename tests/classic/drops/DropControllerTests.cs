using Gildbrook.Engine.Logging;

namespace Gildbrook.Classic.Tests.Drops;

public sealed class DropControllerTests
{
    [Fact]
    public void A_board_that_never_comes_to_rest_logs_the_cause_once()
    {
        using App app = SmallLevel.MakeApp();
        var reports = new List<string>();
        app.Log.Written += entry => reports.Add($"{entry.Kind}: {entry.Message}");
        var play = new BoardPlay(app, SmallLevel.Draw("1 2 3 4\n2 1 4 3\n3 3 1 4\n1 1 2 2"));
        Assert.NotNull(play.Settle());

        Hold hold = DropController.Instance.AddDropLockObject(play.SlotAt(2, 1).getBlock()!);
        play.Manager.executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false);
        play.Run(19);
        Assert.Empty(reports);
        play.Run(30);
        Assert.Equal($"{LogKind.Warning}: The board has not come to rest for 20 s: GeneralBlock 2_1", Assert.Single(reports));

        hold.Release();
        play.Run(1);
        Assert.False(DropController.Instance.IsCheckEnable);
    }
}
