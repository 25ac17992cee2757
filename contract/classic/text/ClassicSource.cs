using Gildbrook.Contract.Levels.Text;

namespace Gildbrook.Contract.Classic.Text;

/// <summary>The parsed source text of a classic level: its cells, and the furniture under its ice.</summary>
public sealed class ClassicSource : LevelText
{
    private readonly Dictionary<string, ClassicCell> _signs;

    public ClassicSource(string fileName, string text, ClassicLegend legend)
        : base(fileName, text, ["mode", "moves", "colours", "goals"], ["difficulty", "flamingos"], ["board", "floor"])
    {
        Legend = legend;
        _signs = new(legend.Cells);
        foreach ((int line, string[] words) in Others)
            ReadLine(words, line);
        foreach ((string name, List<string[]> rows) in Grids)
        {
            if (rows.Count != GameDefine.MAX_ROW || rows.Exists(static row => row.Length != GameDefine.MAX_COL))
                Fault($"'{name}' needs {GameDefine.MAX_ROW} rows of {GameDefine.MAX_COL} signs", name);
        }

        if (Faults.Count > 0)
            return;

        for (int i = 0; i < SlotPlace.Count; i++)
        {
            var place = SlotPlace.At(i);
            ReadCell(place, SignAt("board", place));
            if (Grids.ContainsKey("floor"))
                ReadFloor(place, SignAt("floor", place));
        }
    }

    public ClassicLegend Legend { get; }

    /// <summary>All cells, by <see cref="SlotPlace.Index"/>.</summary>
    public List<ClassicCell> Cells { get; } = [];

    /// <summary>Paint, water and ice, column by column.</summary>
    public List<PlacedPiece> Floor { get; } = [];

    /// <summary>The cells above each piece of furniture.</summary>
    public Dictionary<char, List<SlotPlace>> Furniture { get; } = [];

    /// <summary>The first blocks of each column.</summary>
    public Dictionary<int, string[]> First { get; } = [];

    public void Fault(string text, SlotPlace place, string grid) => Fault(text, grid, place.Column, GameDefine.MAX_ROW - 1 - place.Row);

    private string SignAt(string grid, SlotPlace place) => Grids[grid][GameDefine.MAX_ROW - 1 - place.Row][place.Column];

    /// <summary>Reads "A = A2 r" or "first 4 r y r".</summary>
    private void ReadLine(string[] words, int line)
    {
        if (words is ["first", [>= '0' and <= '8' and var column], ..])
        {
            First[column - '0'] = [.. words[2..].Select(sign => FindFirst(sign, line))];
        }
        else if (words is [{ Length: <= 2 } sign, "=", _, ..])
        {
            var cell = new ClassicCell();
            foreach (string part in words[2..])
                cell = cell.Overlay(FindSign(part, line));
            _signs[sign] = cell;
        }
        else
        {
            AddUnknown(words[0], line);
        }
    }

    private string FindFirst(string sign, int line)
    {
        ClassicCell cell = FindSign(sign, line);
        return CheckFirst(sign, cell.Block ?? GameDefine.BLOCK_RANDOM, cell.Cover ?? "", line);
    }

    private ClassicCell FindSign(string sign, int line)
    {
        if (!_signs.TryGetValue(sign, out ClassicCell cell))
            AddFault($"unknown sign '{sign}'", line);
        return cell;
    }

    private void ReadCell(SlotPlace place, string sign)
    {
        if (!_signs.TryGetValue(sign, out ClassicCell cell))
            Fault($"unknown sign '{sign}'", place, "board");
        Cells.Add(cell);
    }

    /// <summary>Reads a sign of the floor. "1a" is ice over a cell of furniture a, ".a" is a cell of it without ice.</summary>
    private void ReadFloor(SlotPlace place, string sign)
    {
        if (Legend.Floor.TryGetValue(sign[..1], out string? code))
            Floor.Add(new PlacedPiece(place, code));
        if ((code is null && sign[0] != '.') || sign.Length > 2)
            Fault($"unknown sign '{sign}'", place, "floor");
        if (sign.Length < 2)
            return;
        if (!Furniture.TryGetValue(sign[1], out List<SlotPlace>? cells))
            Furniture[sign[1]] = cells = [];
        cells.Add(place);
    }
}
