using Gildbrook.Contract.Json;
using Gildbrook.Contract.Levels;
using Gildbrook.Engine.Chance;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Tests.Puzzle;

namespace Gildbrook.Game.Tests.Boards;

public sealed class PlayedBoardTests
{
    /// <summary>The levels have different pieces.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(44)]
    [InlineData(53)]
    [InlineData(57)]
    [InlineData(61)]
    [InlineData(65)]
    [InlineData(69)]
    [InlineData(74)]
    [InlineData(78)]
    [InlineData(93)]
    [InlineData(104)]
    [InlineData(130)]
    [InlineData(916)]
    public void A_played_board_looks_like_a_new_one_with_the_same_pieces(int level)
    {
        foreach ((string[] played, LevelDataByFNW pieces) in Play(level))
        {
            using var game = new ShippedApp();
            string[] made = [.. BoardTests.MakePage(game, Start(game, pieces).Board).Describe()];
            Assert.Empty(played.Except(made).Concat(made.Except(played)));
        }
    }

    /// <summary>Returns what the board looks like before each move, and a level that begins with the same pieces.</summary>
    private static List<(string[] Look, LevelDataByFNW Pieces)> Play(int number)
    {
        using var game = new ShippedApp();
        LevelDataByFNW level = game.FindLevel(number);
        LevelPlay play = Start(game, level);
        var chance = new RandomStream(1);
        var turns = new List<(string[], LevelDataByFNW)>();
        while (turns.Count < 12 && !play.HasEnded)
        {
            turns.Add(([.. BoardTests.MakePage(game, play.Board).Describe()], Save(level, play.Board)));
            Assert.True(play.PlayMove(chance));
            Rest(game, play);
            // Swaps that make no match must leave nothing behind either.
            BoardCell cell = play.Board.getBoardCellByPos(chance.Next(BoardPlace.Columns), chance.Next(BoardPlace.Rows))!;
            if (cell.listNearBoardCell is [var near, ..])
                PreparedBoard.Swipe(cell, near);
            Rest(game, play);
        }

        return turns;
    }

    private static LevelPlay Start(ShippedApp game, LevelDataByFNW level)
    {
        var play = new LevelPlay(game.App, GameLevelData.Read(level));
        Rest(game, play);
        return play;
    }

    /// <summary>Waits until new pieces and praise don't move any more. The hint would come later.</summary>
    private static void Rest(ShippedApp game, LevelPlay play)
    {
        Assert.NotNull(play.Settle());
        play.Engine.Hint.StopHint();
        game.Run(2);
    }

    private static LevelDataByFNW Save(LevelDataByFNW level, Board board)
    {
        string[] cells = level.board_data.Split('^')[0].Split('-');
        for (int i = 0; i < cells.Length; i++)
        {
            BoardCell cell = board.At(new BoardPlace(i / BoardPlace.Rows, i % BoardPlace.Rows));
            if (!cell.isUsing)
                continue;

            cells[i] = cells[i].Split(':')[0]
                + Write('Y', BoardCellData.ConvertServerTokenToClientEnumForTileLayered, cell.tile!.layered?.type, cell.tile.layered);
            // A plate stands on four cells and belongs to one of them.
            if (cell.block is { } block && block.boardcell == cell)
                cells[i] += Write('B', BoardCellData.ConvertServerTokenToClientEnumForBlock, block.type, block)
                    + Write('L', BoardCellData.ConvertServerTokenToClientEnumForBlockLayered, block.layered?.type, block.layered);
        }

        LevelDataByFNW saved = RecordJson.Read<LevelDataByFNW>(RecordJson.Write(level))!;
        saved.board_data = string.Join('-', cells);
        return saved;
    }

    /// <summary>Writes an object as levels do, such as ":BA.C3". Returns an empty text for none.</summary>
    private static string Write<T>(char category, Func<char, T> read, T? kind, AbstractGameBoardObject? piece)
        where T : struct, Enum
    {
        if (kind is null)
            return "";

        char letter = Enumerable.Range('A', 26).Select(static number => (char)number).First(letter => read(letter).Equals(kind));
        return $":{category}{letter}.C{piece!.color}.L{piece.health}.S{piece.distance}";
    }
}
