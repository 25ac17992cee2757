using System.Numerics;
using System.Text.RegularExpressions;
using Gildbrook.Contract.Levels;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects.Blocks;
using Gildbrook.Game.Puzzle.Objects.Obstacles;
using Gildbrook.Game.Puzzle.Turns;
using Gildbrook.Game.Tests.Puzzle;

namespace Gildbrook.Game.Tests.Boards;

public sealed partial class BoardTests
{
    public static TheoryData<string> Boards => [.. BoardPage.FindAll()];

    [Theory]
    [MemberData(nameof(Boards))]
    public void Pieces_look_the_same_as_before(string file) => BoardPage.Check(file, Describe);

    [Fact]
    public void Each_sign_for_a_piece_is_on_one_of_the_boards() =>
        Assert.Empty(TestLevels.Legend.Cells.Keys.Except(BoardPage.ReadSigns()));

    private static IEnumerable<string> Describe(string level)
    {
        using var game = new ShippedApp();
        LevelDataByFNW record = TestLevels.Compile(level);
        // The colours of paint cans would be random.
        int cans = 0;
        record.board_data = PaintCan().Replace(record.board_data, can => $"{can.Value}.C{++cans}");
        game.StartLevel(record);
        Board board = game.App.Scenes.Find<GameEngine>()!.Board!;
        return MakePage(game, board).Describe(() =>
        {
            HitAll(board);
            // The first hint comes later.
            game.Run(1.5);
        });
    }

    internal static BoardPage MakePage(ShippedApp game, Board board)
    {
        BoardCell[] cells =
        [
            .. board.Cells.Where(static cell => cell.isUsing).OrderByDescending(static cell => cell.Row).ThenBy(static cell => cell.Col),
        ];
        (int left, int top) = (cells.Min(static cell => cell.Col), cells[0].Row);
        Vector2 corner = Find(left, top);
        Vector2[] places = [.. cells.Select(cell => new Vector2(cell.Col - left + 1, top - cell.Row + 1))];
        return new BoardPage(game, places, corner, Find(left + 1, top).X - corner.X);

        Vector2 Find(int column, int row) => PreparedBoard.FindOnScreen(board.getBoardCellByPos(column, row)!);
    }

    /// <summary>Hits the ground, and each block that a single hit doesn't remove.</summary>
    private static void HitAll(Board board)
    {
        foreach (BlockBase? block in board.Cells.Select(static cell => cell.block).Distinct())
        {
            if (block is { layered: not null } or { health: > 1 } or JackInTheBoxBlock)
                block.SetPopByHammer();
        }

        foreach (BoardCell cell in board.Cells)
            cell.tile?.SetPop();
    }

    [GeneratedRegex("BF")]
    private static partial Regex PaintCan();
}
