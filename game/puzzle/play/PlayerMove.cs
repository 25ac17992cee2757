namespace Gildbrook.Game.Puzzle.Play;

public enum PlayerAct
{
    /// <summary>Swaps two neighbours.</summary>
    Swap,

    /// <summary>Activates a special with a double click.</summary>
    Click,
    Hammer,
    CrossHammer,
}

/// <summary>The player's action in one turn. Written as "Swap 3x4 4x4" or "Hammer 3x4".</summary>
public readonly record struct PlayerMove(PlayerAct Act, BoardCell Cell, BoardCell? Second = null)
{
    public static PlayerMove Parse(string text, Board board)
    {
        string[] words = text.Split(' ');
        BoardCell[] cells = [.. words[1..].Select(place => board.Cells.First(cell => cell.ToString() == place))];
        return new PlayerMove(Enum.Parse<PlayerAct>(words[0]), cells[0], cells.ElementAtOrDefault(1));
    }

    /// <summary>Makes the move. Returns false when a tool can't hit the cell; it is then put back.</summary>
    public bool Make(GameEngine engine)
    {
        switch (Act)
        {
            case PlayerAct.Swap:
                engine.Swap(Cell, Second!);
                return true;
            case PlayerAct.Click:
                engine.DoubleClick(Cell);
                return true;
            default:
                return engine.Strike(Act == PlayerAct.Hammer ? E_ItemsType.SINGLEHAMMER : E_ItemsType.CROSSHAMMER, Cell);
        }
    }

    public override string ToString() => Second is null ? $"{Act} {Cell}" : $"{Act} {Cell} {Second}";
}
