namespace Gildbrook.Game.Ingame;

/// <summary>What can be done to the live board. The number names a colour, a kind of block or a toast.</summary>
public sealed class LevelConsole : CheatPanel
{
    private static readonly AppState<bool> _isWanted = new(static () => false);

    private readonly InputField _number;

    public LevelConsole(BoardConsole board)
        : base("LevelConsole") => AddCommands(
            MakeButton("Finale", () =>
            {
                Close();
                board.PlayFinale();
            }),
            MakeButton("LevelClear", board.ClearLevel),
            MakeButton("OneMove", static () => GameState.Instance.CurrentMove = 1),
            MakeButton("PopAll", board.PopAll),
            MakeButton("PopRandom", board.PopRandom),
            MakeButton("Shuffle", board.ConsoleShuffle),
            MakeButton("ToyBall", () => AtBlocks(board, (cell, _) => board.PlaceToyBall(cell))),
            MakeButton("BonusBomb", () => AtBlocks(board, (cell, _) => board.PlaceBonusBomb(cell))),
            MakeButton("BigBomb", () => AtBlocks(board, board.CombineBombs)),
            MakeInput("Number", out _number),
            MakeButton("PopColour", () => WithNumber(board.PopColor)),
            MakeButton("PopKind", () => WithNumber(board.ConsolePopTarget)),
            MakeButton("Toast", () => WithNumber(BoardConsole.TestToast)));

    /// <summary>Levels of this run are opened by developers.</summary>
    public static bool IsWanted
    {
        get => _isWanted.Value;
        set => _isWanted.Value = value;
    }

    private static void AtBlocks(BoardConsole board, Action<BoardCell, BoardCell> action)
    {
        if (board.FindPlace() is { } place)
            action(place.First, place.Second);
    }

    /// <summary>1 where none is typed.</summary>
    private void WithNumber(Action<int> action) => action(int.TryParse(_number.Text, out int number) ? number : 1);
}
