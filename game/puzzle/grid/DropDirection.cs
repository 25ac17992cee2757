namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>
/// The direction in which blocks leave a cell, or any other direction in the grid. The values are used in level
/// strings.
/// </summary>
public enum DropDirection
{
    South = 0,
    East = 1,
    North = 2,
    West = 3,
}

public static class DropDirections
{
    public static readonly IReadOnlyList<DropDirection> All = Enum.GetValues<DropDirection>();

    public static (int Column, int Row) Step(this DropDirection direction) => direction switch
    {
        DropDirection.East => (1, 0),
        DropDirection.North => (0, 1),
        DropDirection.West => (-1, 0),
        _ => (0, -1),
    };

    public static DropDirection Between(BoardCell source, BoardCell neighbour) =>
        source.Col < neighbour.Col ? DropDirection.East
        : source.Col > neighbour.Col ? DropDirection.West
        : source.Row < neighbour.Row ? DropDirection.North
        : DropDirection.South;

    /// <summary>Returns the rotation in degrees for pictures drawn for a fall straight down.</summary>
    public static float Turn(this DropDirection direction) => direction switch
    {
        DropDirection.East => 90,
        DropDirection.North => 180,
        DropDirection.West => -90,
        _ => 0,
    };

    /// <summary>
    /// Returns the word for the direction in names of clips. Left and right are exchanged there: "LEFT" shows a
    /// movement to the right.
    /// </summary>
    public static string ClipWord(this DropDirection direction) => direction switch
    {
        DropDirection.East => "LEFT",
        DropDirection.North => "UP",
        DropDirection.West => "RIGHT",
        _ => "DOWN",
    };

    /// <summary>Returns the offsets of the three cells that a block may move into, the two diagonal ones first.</summary>
    public static (int Column, int Row)[] Ways(this DropDirection direction) => direction switch
    {
        DropDirection.East => [(1, 1), (1, -1), (1, 0)],
        DropDirection.North => [(-1, 1), (1, 1), (0, 1)],
        DropDirection.West => [(-1, 1), (-1, -1), (-1, 0)],
        _ => [(-1, -1), (1, -1), (0, -1)],
    };
}
