namespace Gildbrook.Contract.Levels;

/// <summary>A cell of the full grid, counted from the upper left corner, as in level strings.</summary>
public readonly record struct BoardPlace(int Column, int Row)
{
    public const int Columns = 12;
    public const int Rows = 9;

    public bool IsOnGrid => Column is >= 0 and < Columns && Row is >= 0 and < Rows;

    /// <summary>Returns the neighbour in a direction: 0 down, 1 right, 2 up, 3 left.</summary>
    public BoardPlace Step(int direction, int count = 1) => direction switch
    {
        0 => this with { Row = Row + count },
        1 => this with { Column = Column + count },
        2 => this with { Row = Row - count },
        _ => this with { Column = Column - count },
    };

    internal static BoardPlace Parse(string text)
    {
        string[] numbers = text.Split('.');
        return numbers.Length == 2 && int.TryParse(numbers[0], out int column) && int.TryParse(numbers[1], out int row)
            && new BoardPlace(column, row) is { IsOnGrid: true } place
            ? place
            : throw new LevelFormatException($"\"{text}\" is no cell");
    }
}
