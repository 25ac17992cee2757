using Gildbrook.Classic.Pieces.Specials;
using Gildbrook.Content;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Chance;
using Gildbrook.Game.Tests;

namespace Gildbrook.Classic.Tests.Boards;

public sealed class PlayedBoardTests
{
    /// <summary>The levels have different pieces.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    [InlineData(9)]
    [InlineData(12)]
    [InlineData(13)]
    [InlineData(15)]
    [InlineData(17)]
    [InlineData(19)]
    [InlineData(22)]
    [InlineData(24)]
    public void A_played_board_looks_like_a_new_one_with_the_same_pieces(int level)
    {
        foreach ((string[] played, LevelData pieces) in Play(level))
        {
            using var game = new ShippedApp();
            string[] made = [.. BoardTests.MakePage(game, Start(game, pieces)).Describe()];
            Assert.Empty(played.Except(made).Concat(made.Except(played)));
        }
    }

    /// <summary>Returns what the board looks like before each move, and a level that begins with the same pieces.</summary>
    private static List<(string[] Look, LevelData Pieces)> Play(int number)
    {
        LevelData level = GameContent.Open(ContentFolder.ServedPath).ClassicLevels.First(level => level.gid == number);
        using var game = new ShippedApp();
        BoardPlay play = Start(game, level);
        var chance = new RandomStream(1);
        var turns = new List<(string[], LevelData)>();
        while (turns.Count < 8 && !play.HasEnded)
        {
            IReadOnlyList<TileSlot> slots = play.Map.GetAllSlots();
            turns.Add(([.. BoardTests.MakePage(game, play).Describe()], Save(level, slots)));
            Assert.True(play.PlayMove(chance));
            Rest(play);
            // Swaps that make no match must leave nothing behind either.
            int index = chance.Next(slots.Count - 1);
            play.Swap(slots[index], slots[index + 1]);
            Rest(play);
        }

        return turns;
    }

    private static BoardPlay Start(ShippedApp game, LevelData level)
    {
        var play = new BoardPlay(game.App, level);
        Rest(play);
        return play;
    }

    /// <summary>Waits until new pieces don't move any more. The hint comes later.</summary>
    private static void Rest(BoardPlay play)
    {
        Assert.NotNull(play.Settle());
        play.Run(1);
    }

    private static LevelData Save(LevelData level, IReadOnlyList<TileSlot> slots)
    {
        LevelData saved = RecordJson.Read<LevelData>(RecordJson.Write(level))!;
        saved.block_data = string.Join('/', slots.Select(static slot =>
            slot.currentState == TILE_SLOT_STATE.BLOCKING ? GameDefine.BLOCK_NONE : CodeOf(slot.getBlock())));
        saved.block_cover_data = string.Join('/', slots.Where(static slot => slot.getBlock()?.BlockCover is not null)
            .Select(static slot => $"{slot.col}_{slot.row}_{CodeOf(slot.getBlock()!.BlockCover)}"));
        return saved;
    }

    /// <summary>Returns the code that stands for the piece in a level.</summary>
    private static string CodeOf(Block? piece) => piece switch
    {
        null => "",
        BlockRocket rocket => $"R{(int)rocket.Direction}_{rocket.Matching_Code}",
        SpecialBlock special and not BlockUFO => $"{special.code}_{special.Matching_Code}",
        IHPBlock strong => $"{piece.code}{strong.GetHP()}",
        _ => piece.code,
    };
}
