using Gildbrook.Game.Previews;
using Gildbrook.Game.Tests.Puzzle;

namespace Gildbrook.Game.Tests.Previews;

public sealed class ColorBombUtilTests
{
    [Theory]
    [InlineData("r r r r r", "g g g g g", "1 shapes are worth 5.")]
    [InlineData("r r g r r", "r r g r r", "2 shapes are worth 2.")]
    [InlineData("r g r g r", "g r g r g", "")]
    public void The_best_packing_is_logged(string upper, string lower, string best)
    {
        using var board = new PreparedBoard(TestLevels.Calm(5, 5));
        string last = "";
        board.App.Log.Written += entry => last = entry.Message;
        string[] rows = [lower.Replace(" ", ""), upper.Replace(" ", "")];
        for (int row = 0; row < 2; row++)
        {
            for (int column = 0; column < 5; column++)
                board[column, row].block!.color = rows[row][column] == 'r' ? 1 : 3;
        }

        ColorBombUtil.Instance.ExamineArea(board.Play.Board, (board[0, 0].Col, board[0, 0].Row), 5, 2, color: 1);
        Assert.Equal(best, last);
    }
}
