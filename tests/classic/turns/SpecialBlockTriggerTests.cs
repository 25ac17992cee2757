namespace Gildbrook.Classic.Tests.Turns;

public sealed class SpecialBlockTriggerTests
{
    [Theory]
    [InlineData("UFO UFO T_b1", GameDefine.UFOX2)]
    [InlineData("R0_b1 T_b1 UFO", GameDefine.UFO_TNT)]
    [InlineData("R0_b1 R1_b1 UFO", GameDefine.UFO_Rocket)]
    [InlineData("T_b1 R0_b2 T_b3", GameDefine.TNTX2)]
    [InlineData("R0_b1 T_b1 R0_b2", GameDefine.TNT_Rocket)]
    [InlineData("R0_b1 B_b1 R0_b2", GameDefine.RocketX2)]
    [InlineData("B_b1 B_b2 R0_b3", "B")]
    [InlineData("R0_b1 2 R0_b2", "R")]
    public void Specials_that_touch_merge_into_the_chosen_one_and_act_as_the_best_pair(string row, string combination)
    {
        using App app = SmallLevel.MakeApp();
        var play = new BoardPlay(app, SmallLevel.Draw($"{row} . UFO 3"));
        Assert.NotNull(play.Settle());

        play.Manager.executeLogic(LOGIC_SEQUENCE.SPECIAL_BLOCK, new ObserverData(play.SlotAt(0, 0)), needDelay: false);
        play.Run(0.75);

        Assert.Equal(combination, play.SlotAt(0, 0).getBlock()?.code);
        Assert.NotNull(play.Settle());
        Assert.True(play.HasEnded || play.FindFault() is null, play.FindFault());
        Assert.Equal(0, app.Log.ErrorCount);
    }
}
