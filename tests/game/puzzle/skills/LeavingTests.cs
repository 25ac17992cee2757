using Gildbrook.Contract.Levels;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.Skills;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Puzzle.Skills;

/// <summary>Leaves a level in the middle of a skill, at several moments, and starts the next one.</summary>
public sealed class LeavingTests
{
    private static readonly int[] _moments = [1, 12, 28, 45, 75, 120];

    private static readonly GameLevelData _level = TestLevels.Calm(9, 9);

    /// <summary>Pairs of blocks that are swapped with each other.</summary>
    public static TheoryData<E_Blocktype, E_Blocktype> Swaps()
    {
        E_Blocktype[] kinds = [E_Blocktype.NORMAL, E_Blocktype.VERTICAL, E_Blocktype.BOMB, E_Blocktype.BOOMERANG, E_Blocktype.RAINBOW];
        var swaps = new TheoryData<E_Blocktype, E_Blocktype>();
        for (int i = 0; i < kinds.Length; i++)
        {
            for (int j = Math.Max(i, 1); j < kinds.Length; j++)
                swaps.Add(kinds[j], kinds[i]);
        }

        swaps.Add(E_Blocktype.TOYBALL, E_Blocktype.NORMAL);
        return swaps;
    }

    [Theory]
    [MemberData(nameof(Swaps))]
    public void The_next_level_in_the_same_scene_begins_clean(E_Blocktype first, E_Blocktype second)
    {
        foreach (int moment in _moments)
        {
            using PreparedBoard board = Interrupt(first, second, moment);

            board.State.SetLevel(_level, 0);
            board.Play.Engine.Init();
            Assert.True(GameSkillManager.Instance.IsStable);
            AssertQuiet(board);
            board.Play.Engine.StartLevel();

            AssertPlays(board, board.Play);
        }
    }

    [Fact]
    public void A_level_left_in_its_finale_can_be_played_again()
    {
        foreach (int moment in (int[])[20, 300, 600, 900])
        {
            using var board = new PreparedBoard(_level);
            new BoardConsole(board.Play.Engine).PlayFinale();
            board.Tick(moment);

            board.State.SetLevel(_level, 0);
            board.Play.Engine.Init();
            Assert.Equal((20, 0, false), (board.State.CurrentMove, board.State.RewardedMoveCnt, board.State.IsCleared()));
            board.Play.Engine.StartLevel();
            AssertPlays(board, board.Play);
        }
    }

    [Theory]
    [MemberData(nameof(Swaps))]
    public void The_next_scene_begins_clean(E_Blocktype first, E_Blocktype second)
    {
        foreach (int moment in _moments)
        {
            using PreparedBoard board = Interrupt(first, second, moment);

            LevelPlay? next = null;
            board.App.Scenes.Register("Next", () => next = new LevelPlay(board.App, _level));
            board.App.Scenes.Load("Next");
            board.Tick();
            AssertQuiet(board);

            AssertPlays(board, next!);
        }
    }

    private static PreparedBoard Interrupt(E_Blocktype first, E_Blocktype second, int moment)
    {
        var board = new PreparedBoard(_level);
        board.Put(4, 4, first);
        if (second != E_Blocktype.NORMAL)
            board.Put(5, 4, second);
        board.Play.Engine.Swap(board[4, 4], board[5, 4]);
        board.Tick(moment);
        return board;
    }

    private static void AssertQuiet(PreparedBoard board)
    {
        Assert.False(GameState.Instance.IsBoardFreeze);
        Assert.False(board.App.Sound.IsPlaying("st_sfx_block_special_5x1_start"));
    }

    private static void AssertPlays(PreparedBoard board, LevelPlay play)
    {
        Assert.NotNull(play.Settle());
        Assert.Null(play.FindFault());
        (BoardCell from, BoardCell to) = play.FindMoves()[0];
        play.Engine.Swap(from, to);
        Assert.NotNull(play.Settle());
        Assert.Null(play.FindFault());
        Assert.Equal(0, board.App.Log.ErrorCount);
    }
}
