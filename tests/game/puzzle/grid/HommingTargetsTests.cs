using Gildbrook.Contract.Levels;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Objects.Blocks;

namespace Gildbrook.Game.Tests.Puzzle.Grid;

public sealed class HommingTargetsTests
{
    [Fact]
    public void Planes_choose_what_the_goals_want_then_obstacles_then_blocks_and_specials_last()
    {
        using var board = new PreparedBoard(TestLevels.Calm(5, 5, goals: "3 jelly, 3 wood, 3 blue"));
        (E_Blocktype Kind, int Color)[] wanted =
        [
            (E_Blocktype.BOX, -1),
            (E_Blocktype.WOODBLOCK, -1),
            (E_Blocktype.NORMAL, 6),
            (E_Blocktype.SHIELD, -1),
        ];
        for (int column = 0; column < wanted.Length; column++)
            board.Put(column, 2, wanted[column].Kind, wanted[column].Color);
        board.Put(4, 2, E_Blocktype.BOMB);

        var chosen = new List<BlockBase>();
        while (HommingTargets.Find(board.Play.Board, iscarpet: false) is { } target)
        {
            target.isTargetingByHomming = true;
            chosen.Add(target.block!);
        }

        Assert.Equal(25, chosen.Count);
        Assert.Equal(wanted.Select(static item => item.Kind), chosen.Take(4).Select(static block => block.type));
        Assert.Equal(6, chosen[2].color);
        Assert.IsType<BombBlock>(chosen[^1]);
    }

    [Fact]
    public void What_has_to_come_down_is_helped_by_hitting_the_block_below()
    {
        using var board = new PreparedBoard(TestLevels.Calm(5, 5, goals: "3 cans, 9 blue"));
        board.Put(2, 3, E_Blocktype.BRINGDOWN);
        board.Put(4, 4, E_Blocktype.NORMAL, color: 6);

        Assert.Same(board[2, 2], HommingTargets.Find(board.Play.Board, iscarpet: false));
        board.Cover(2, 3, E_BlockLayeredType.ICE);
        Assert.Same(board[2, 3], HommingTargets.Find(board.Play.Board, iscarpet: false));
    }

    [Fact]
    public void A_rainbow_over_a_gold_bar_is_spared_only_once_the_bar_shows()
    {
        using var board = new PreparedBoard(TestLevels.Calm(5, 5, goals: "2 gold, 3 blue"));
        BoardCell blue = board[4, 4];
        BoardCell rainbow = board[2, 2];
        board.Put(4, 4, E_Blocktype.NORMAL, color: 6);
        board.Put(2, 2, E_Blocktype.RAINBOW);
        rainbow.tile!.AttachTileLayered(GameBoardManager.Instance.AllocTileLayeredBase(E_TileLayeredType.GRASS, null)!);
        var place = new BoardPlace(rainbow.Col, BoardPlace.Rows - 1 - rainbow.Row);

        var hidden = new GoldBar(board.Play.Board, place, width: 1, height: 1);
        Assert.Same(rainbow, HommingTargets.Find(board.Play.Board, iscarpet: false));
        hidden.Destroy();

        _ = new GoldBar(board.Play.Board, place, width: 2, height: 1);
        Assert.Same(blue, HommingTargets.Find(board.Play.Board, iscarpet: false));
    }
}
