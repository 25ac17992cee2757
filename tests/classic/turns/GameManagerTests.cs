namespace Gildbrook.Classic.Tests.Turns;

public sealed class GameManagerTests
{
    [Fact]
    public void A_late_fall_ends_the_turn_once()
    {
        using App app = SmallLevel.MakeApp();
        var play = new BoardPlay(app, SmallLevel.Draw("""
            1 1 2 1
            3 4 5 6
            """));
        Assert.NotNull(play.Settle());
        int turns = 0;
        play.Manager.getController<TurnCompleteController>().AddEventListener(TurnCompleteController.TURN_COMPLETE_EVENT, _ => turns++);

        play.Manager.executeLogic(LOGIC_SEQUENCE.SHUFFLE, default, needDelay: true);
        play.Manager.executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false);
        play.Run(1);

        Assert.Equal(1, turns);
    }
}
