namespace Gildbrook.Game.Ingame;

/// <summary>Developers' commands for the live board. The number selects a colour, a kind of block or a message.</summary>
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

    /// <summary>Whether the levels of this run are opened by developers.</summary>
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

    /// <summary>Calls the action with the typed number, or 1 when there is none.</summary>
    private void WithNumber(Action<int> action) => action(int.TryParse(_number.Text, out int number) ? number : 1);
}
