namespace Gildbrook.Game.Puzzle.Play;

public enum PlayerAct
{
    /// <summary>Two neighbours change places.</summary>
    Swap,

    /// <summary>A double click sets off a special.</summary>
    Click,
    Hammer,
    CrossHammer,
}

/// <summary>What a player does in one turn. As text: "Swap 3x4 4x4", "Hammer 3x4".</summary>
public readonly record struct PlayerMove(PlayerAct Act, BoardCell Cell, BoardCell? Second = null)
{
    public static PlayerMove Parse(string text, Board board)
    {
        string[] words = text.Split(' ');
        BoardCell[] cells = [.. words[1..].Select(place => board.Cells.First(cell => cell.ToString() == place))];
        return new PlayerMove(Enum.Parse<PlayerAct>(words[0]), cells[0], cells.ElementAtOrDefault(1));
    }

    /// <summary>False when a tool can't strike there; then it has been put back.</summary>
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
