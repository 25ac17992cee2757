using Gildbrook.Contract.Levels;
using Gildbrook.Engine.Figures;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Objects.Blocks;
using Gildbrook.Game.Puzzle.Objects.Covers;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Puzzle.Objects;

public sealed class CoverTests
{
    [Theory]
    [InlineData(E_BlockLayeredType.ICE, true, true)]
    [InlineData(E_BlockLayeredType.SPRINGJAIL, false, true)]
    [InlineData(E_BlockLayeredType.SLIME, false, false)]
    public void Covers_hold_their_block(E_BlockLayeredType kind, bool falls, bool matches)
    {
        using var board = new PreparedBoard(TestLevels.Calm(7, 7));
        BlockBase covered = board.Put(3, 3, E_Blocktype.NORMAL, color: 1);
        BlockLayeredBase cover = board.Cover(3, 3, kind, health: 3);
        Assert.DoesNotContain(board.Play.FindMoves(), move => move.First == board[3, 3] || move.Second == board[3, 3]);

        board.Put(2, 3, E_Blocktype.NORMAL, color: 1);
        board.Put(4, 4, E_Blocktype.NORMAL, color: 1);
        board.Play.Engine.Swap(board[4, 3], board[4, 4]);
        Assert.Equal(matches ? E_EngineState.POSTSWAP : E_EngineState.FAKESWAP, board.Play.Engine.State);
        board.AssertSound();
        Assert.Equal(matches, cover.health < 3);
        Assert.Equal(1, covered.health);

        BoardCell place = covered.boardcell!;
        board.Play.Engine.BeginMove(E_EngineState.POSTSWAP);
        board.Play.Board.getBoardCellByPos(place.Col, place.Row - 1)!.block!.SetPopByHammer();
        board.AssertSound();
        Assert.Equal(falls, covered.boardcell != place);
    }

    /// <summary>Ropes land with the blocks of a spout.</summary>
    [Fact]
    public void Thick_covers_keep_their_picture_while_they_land_or_are_hit()
    {
        using var board = new PreparedBoard(TestLevels.Calm(7, 7));
        BlockLayeredBase rope = board.Cover(3, 3, E_BlockLayeredType.SPRINGJAIL, health: 3);
        TileLayeredBase grass = GameBoardManager.Instance.AllocTileLayeredBase(
            E_TileLayeredType.GRASS, new GameBoardObjectParameter { L = 3 })!;

        rope.PlayBounceAnimation();
        grass.SetPop();

        Assert.Equal(("ROPEBOUNCE", "obstacle_jail_3"), Shown(rope));
        Assert.Equal(("HIDDENTILEPOP", "tile_grass_3"), Shown(grass));

        static (string Clip, string Picture) Shown(CoverBase cover)
        {
            Figure figure = cover.Figure!;
            PictureKey[] pictures = figure.Design.FindClip(figure.ClipName)!.Tracks[0].Pictures;
            return (figure.ClipName, pictures.Length > 0 ? pictures[0].Picture : figure.Design.Skins[figure.Skin]["body"]);
        }
    }

    [Fact]
    public void Grass_counts_once_with_its_last_hit()
    {
        using var board = new PreparedBoard(TestLevels.Read("""
            moves 20
            colours red yellow green magenta navy
            goals 2 grass

            board
            y y m n y
            m n y g m
            y g m n y
            m n y g m

            floor
            . . . . .
            . . . 2 .
            . . . . 1
            . . . . .
            """));
        int[] left = [.. new[] { (3, 2), (3, 2), (4, 1) }.Select(place =>
        {
            board.Strike(place.Item1, place.Item2);
            return board.State.collectTargets[0].currentRealCount;
        })];

        Assert.Equal([2, 1, 0], left);
        Assert.True(board.Play.IsWon);
    }
}
