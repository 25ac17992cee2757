using System.Globalization;
using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Engine.Figures;
using Gildbrook.Game.Data;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Objects.Blocks;
using Gildbrook.Game.Puzzle.Turns;
using Gildbrook.Game.Tests.Data.Network;
using Gildbrook.Game.Tests.Puzzle;

namespace Gildbrook.Game.Tests.Journeys;

/// <summary>
/// A level on which nothing depends on chance until the board is shuffled. So a journey can also tell what happens to the
/// blocks. At first, only the upper left corner has a move. Columns and rows count from 1 in that corner.
/// </summary>
internal sealed class CalmBoard
{
    /// <summary>The first letters of the colours 1 to 6.</summary>
    private const string Colors = "?rygmnb";

    /// <summary>Figures that are always there: the ground and blocks at rest.</summary>
    private static readonly string[] _still = ["TILE BG", "OUTLINE", "NORMAL_SKEL IDLE"];

    private readonly ServedGame _game;
    private readonly GameEngine _engine;
    private readonly Board _board;
    private string _rows = "";

    /// <summary>Enters the level from the lobby, and waits for the first turn.</summary>
    public CalmBoard(ServedGame game)
    {
        _game = game;
        LevelDataByFNW level = TestLevels.Compile("""
            moves 20
            colours red yellow green magenta navy
            goals 12 yellow, 12 magenta

            board
            y y m n y g m n
            m n y g m n y g
            y g m n y g m n
            m n y g m n y g
            y g m n y g m n
            m n y g m n y g
            """);
        level.gid = DataManager.UserInfo.GetCurrentGameLevel();
        level.items = DataManager.LevelData.GetLevelData(level.gid)!.items;
        LevelEntry.Enter(level);
        game.App.Until(() => game.App.Scenes.Find<GameEngine>()?.State == E_EngineState.USERTURN);
        _engine = game.App.Scenes.Find<GameEngine>()!;
        _board = _engine.Board!;
        PreparedBoard.SendQuietBlocks(_board);
        game.Senses.HearsBlocks = true;
    }

    private IEnumerable<BoardCell> Cells =>
        _board.Cells.Where(static cell => cell.isUsing).OrderByDescending(static cell => cell.Row).ThenBy(static cell => cell.Col);

    /// <param name="place">For example "3 1" for the third column of the top row.</param>
    public void Click(string place) =>
        _game.App.Click(_game.App.Screen.View.WorldToScreen(CellAt(place).GetWorldPosition()));

    /// <param name="special">For example "BOMB 3 1".</param>
    public void Put(string special)
    {
        string[] words = special.Split(' ', 2);
        _engine.Hint.SetDirty();
        CellAt(words[1]).Replace(GameBoardManager.Instance.AllocBlock(Enum.Parse<E_Blocktype>(words[0]), null)!);
        _engine.Hint.SetHint(_board);
        _engine.Hint.StartHint();
    }

    /// <summary>Adds the rows of the board to the page when they have changed. Capital letters are blocks that came later.</summary>
    public void Describe(List<string> page)
    {
        string rows = string.Join(' ', Cells.GroupBy(static cell => cell.Row)
            .Select(static row => string.Concat(row.Select(static cell => Describe(cell.block)))));
        if (rows != _rows && IsCalm())
            page.Add($"board: {rows}");
        _rows = rows;
    }

    /// <summary>Lists the figures that are shown on the board and above it.</summary>
    public IEnumerable<Figure> Look() => !IsCalm() ? [] : _game.App.Scenes.FindAll<Figure>().Where(static figure =>
        figure.IsRunning && !Array.Exists(_still, still => $"{figure.Design.Name} {figure.ClipName}".StartsWith(still, StringComparison.Ordinal)));

    /// <summary>Returns false as soon as chance has changed the board or the level was left.</summary>
    private bool IsCalm()
    {
        if (_engine.Board != _board || _engine.State is E_EngineState.SHUFFLE or E_EngineState.PREFINALE)
            _game.Senses.HearsBlocks = false;
        return _game.Senses.HearsBlocks;
    }

    private BoardCell CellAt(string place)
    {
        int[] numbers = [.. place.Split(' ').Select(static number => int.Parse(number, CultureInfo.InvariantCulture))];
        BoardCell corner = Cells.First();
        return _board.getBoardCellByPos(corner.Col + numbers[0] - 1, corner.Row - numbers[1] + 1)!;
    }

    private static string Describe(BlockBase? block) => block switch
    {
        null => "_",
        NormalBlock { color: <= 6 } => $"{Colors[block.color]}",
        NormalBlock => $"{(char)('A' + (block.color % 26))}",
        _ => $"<{block.type}>",
    };
}
