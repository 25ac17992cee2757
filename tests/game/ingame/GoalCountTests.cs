using Gildbrook.Contract.Levels;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Puzzle.State;

namespace Gildbrook.Game.Tests.Ingame;

public sealed class GoalCountTests
{
    [Fact]
    public void Pieces_of_the_last_move_are_off_the_list_while_they_still_fly()
    {
        using var shipped = new ShippedApp();
        var goal = new CollectData(new LevelGoal('B', (int)E_Blocktype.NORMAL, 1, 15)) { currentRealCount = 12 };
        Assert.Equal(12, GoalCount.Of(goal).Left);
    }
}
