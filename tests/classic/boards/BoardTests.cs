using System.Numerics;
using Gildbrook.Classic.Screens;
using Gildbrook.Contract.Classic.Text;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Tests;
using Gildbrook.Game.Tests.Boards;

namespace Gildbrook.Classic.Tests.Boards;

public sealed class BoardTests
{
    /// <summary>Signs for pieces that are chosen at random.</summary>
    private static readonly string[] _random = ["/", "_"];

    private static readonly ClassicLegend _legend =
        ClassicLegend.Read(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "classic-legend.txt")));

    public static TheoryData<string> Boards => [.. BoardPage.FindAll()];

    [Theory]
    [MemberData(nameof(Boards))]
    public void Pieces_look_the_same_as_before(string file) => BoardPage.Check(file, Describe);

    [Fact]
    public void Each_sign_for_a_piece_is_on_one_of_the_boards() =>
        Assert.Empty(_legend.Cells.Keys.Concat(_legend.Floor.Keys).Except(_random).Except(BoardPage.ReadSigns()));

    private static IEnumerable<string> Describe(string drawing)
    {
        var source = new ClassicSource("900.level", drawing, _legend);
        LevelData level = ClassicCompiler.Compile(source) ?? throw new InvalidOperationException(string.Join('\n', source.Faults));
        using var game = new ShippedApp();
        game.App.Scenes.Add(new SceneObject("Services") { new SceneController() }).Keep();
        ClassicScene.Open(level, EnumSceneNames._2_Lobby);
        game.App.Until(() => game.App.Scenes.Find<GameManager>() is not null);
        var play = new BoardPlay(game.App, GameManager.Instance);
        Assert.NotNull(play.Settle());
        return MakePage(game, play).Describe(() =>
        {
            HitAll(play);
            play.Run(2);
            StopIdling(game);
        });
    }

    internal static BoardPage MakePage(ShippedApp game, BoardPlay play)
    {
        StopIdling(game);
        IEnumerable<TileSlot> slots = play.Map.GetAllSlots().Where(static slot => slot.currentState != TILE_SLOT_STATE.BLOCKING);
        Vector2[] places =
        [
            .. slots.OrderByDescending(static slot => slot.row).ThenBy(static slot => slot.col)
                .Select(static slot => new Vector2(slot.col + 1, GameDefine.MAX_ROW - slot.row)),
        ];
        Vector2 corner = Find(0, GameDefine.MAX_ROW - 1);
        return new BoardPage(game, places, corner, Find(1, 0).X - corner.X);

        Vector2 Find(int column, int row) =>
            game.App.Screen.View.WorldToScreen(BlockBoard.Instance.Object.ToWorld(new Vector2(column, row)));
    }

    private static void StopIdling(ShippedApp game)
    {
        foreach (BoardSprite sprite in game.App.Scenes.FindAll<BoardSprite>())
            sprite.Idle = null;
    }

    /// <summary>Hits the cells where a single hit doesn't remove the piece.</summary>
    private static void HitAll(BoardPlay play)
    {
        foreach (TileSlot slot in play.Map.GetAllSlots())
        {
            Block? block = slot.getBlock();
            if (slot.ConnectedTileCover is not null || block is { BlockCover: not null } || (block as IHPBlock)?.GetHP() > 1)
                slot.OnDamgeByItem();
        }
    }
}
