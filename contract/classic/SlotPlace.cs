using System.Globalization;
using Gildbrook.Contract.Levels;

namespace Gildbrook.Contract.Classic;

/// <summary>A cell of the classic board, counted from the lower left corner.</summary>
public readonly record struct SlotPlace(int Column, int Row)
{
    public const int Count = GameDefine.MAX_COL * GameDefine.MAX_ROW;

    public bool IsInBoard => Column is >= 0 and < GameDefine.MAX_COL && Row is >= 0 and < GameDefine.MAX_ROW;

    /// <summary>Index of the cell, column by column, each from its lowest cell.</summary>
    public int Index => (Column * GameDefine.MAX_ROW) + Row;

    public static SlotPlace At(int index) => new(index / GameDefine.MAX_ROW, index % GameDefine.MAX_ROW);

    public SlotPlace Step(int columns, int rows) => new(Column + columns, Row + rows);

    internal static SlotPlace Parse(string column, string row) =>
        int.TryParse(column, NumberStyles.None, CultureInfo.InvariantCulture, out int x)
        && int.TryParse(row, NumberStyles.None, CultureInfo.InvariantCulture, out int y)
        && new SlotPlace(x, y) is { IsInBoard: true } place
            ? place
            : throw new LevelFormatException($"column \"{column}\", row \"{row}\" is no cell of the board");
}
