using Gildbrook.Engine;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Skills;

namespace Gildbrook.Game.Tests.Puzzle.Skills;

public sealed class SteppedSkillTests
{
    [Fact]
    public void Pauses_last_exactly_as_many_steps_as_they_say()
    {
        using var board = new PreparedBoard(TestLevels.Calm(5, 5));
        PausingSkill skill = GameSkillManager.Instance.Add(new PausingSkill(board.Play.Board));
        board.Tick(30);

        Assert.Equal([3, 1, 8, 6], skill.Pauses);
        Assert.True(GameSkillManager.Instance.IsStable);
    }

    private sealed class PausingSkill(Board board) : SteppedSkill(board)
    {
        private long _last = App.Current.Clock.TickNumber;

        public List<long> Pauses { get; } = [];

        protected override IEnumerable<float> Run()
        {
            foreach (float pause in (float[])[0.06f, 0, 0.15f, After(0.1f)])
            {
                yield return pause;
                Pauses.Add(App.Current.Clock.TickNumber - _last);
                _last = App.Current.Clock.TickNumber;
            }
        }
    }
}
