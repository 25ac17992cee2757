namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Where blocks leave a cell, and any other way along the grid; the values stand in level strings.</summary>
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

    /// <summary>In degrees, for pictures that are drawn for a fall straight down.</summary>
    public static float Turn(this DropDirection direction) => direction switch
    {
        DropDirection.East => 90,
        DropDirection.North => 180,
        DropDirection.West => -90,
        _ => 0,
    };

    /// <summary>The side words in the names of clips are mirrored: "LEFT" shows a way to the right.</summary>
    public static string ClipWord(this DropDirection direction) => direction switch
    {
        DropDirection.East => "LEFT",
        DropDirection.North => "UP",
        DropDirection.West => "RIGHT",
        _ => "DOWN",
    };

    /// <summary>The three cells that a block may move into, the two diagonal ones first.</summary>
    public static (int Column, int Row)[] Ways(this DropDirection direction) => direction switch
    {
        DropDirection.East => [(1, 1), (1, -1), (1, 0)],
        DropDirection.North => [(-1, 1), (1, 1), (0, 1)],
        DropDirection.West => [(-1, 1), (-1, -1), (-1, 0)],
        _ => [(-1, -1), (1, -1), (0, -1)],
    };
}
