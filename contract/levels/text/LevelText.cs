using System.Globalization;

namespace Gildbrook.Contract.Levels.Text;

/// <summary>
/// The parsed source text of a level: title, header, and grids. The cells of a grid are signs, separated by spaces.
/// </summary>
public abstract class LevelText
{
    private readonly Dictionary<string, int> _lines = [];

    /// <param name="needed">Words that must occur once in the header.</param>
    /// <param name="optional">Words that may occur in the header.</param>
    /// <param name="grids">Words that introduce a grid. The grid "board" is required.</param>
    protected LevelText(string fileName, string text, string[] needed, string[] optional, string[] grids)
    {
        FileName = fileName;
        Number = int.TryParse(
            string.Concat(Path.GetFileName(fileName).Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out int number)
            ? number
            : 0;
        List<string[]>? rows = null;
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string[] words = lines[i].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (lines[i].StartsWith('#'))
                Title = Title.Length > 0 ? Title : lines[i][1..].Trim();
            else if (words.Length == 0)
                rows = null;
            else if (rows is not null)
                rows.Add(words);
            else if (grids.Contains(words[0]) && words.Length == 1)
                (rows, _lines[words[0]]) = (Grids[words[0]] = [], i + 1);
            else if ((needed.Contains(words[0]) || optional.Contains(words[0])) && !Header.ContainsKey(words[0]))
                (Header[words[0]], _lines[words[0]]) = (string.Join(' ', words[1..]), i + 1);
            else
                Others.Add((i + 1, words));
        }

        foreach (string word in needed.Where(word => !Header.ContainsKey(word)))
            AddFault($"no '{word}' line", lines.Length);
        if (Grids.GetValueOrDefault("board") is not { Count: > 0 })
            AddFault("no board", lines.Length);
    }

    public string FileName { get; }

    /// <summary>Number of the level, taken from the file name.</summary>
    public int Number { get; protected init; }

    public string Title { get; } = "";

    public List<LevelFault> Faults { get; } = [];

    public Dictionary<string, string> Header { get; } = [];

    /// <summary>The signs of each grid, row by row.</summary>
    protected Dictionary<string, List<string[]>> Grids { get; } = [];

    /// <summary>Lines outside of grids that don't begin with a header word.</summary>
    protected List<(int Line, string[] Words)> Others { get; } = [];

    /// <summary>Reports a fault at a header word or at a grid.</summary>
    public void Fault(string text, string where) => AddFault(text, LineOf(where));

    /// <summary>Reports a fault in a cell of a grid. Column and row are counted from 0, from the upper left corner.</summary>
    public void Fault(string text, string grid, int column, int row) =>
        AddFault($"column {column + 1}, row {row + 1}: {text}", LineOf(grid) + 1 + row);

    /// <summary>Returns the number after a header word. Reports a fault when it is missing or invalid.</summary>
    public int ReadNumber(string word)
    {
        if (int.TryParse(Header[word], NumberStyles.None, CultureInfo.InvariantCulture, out int number))
            return number;

        Fault($"'{word}' needs a whole number", word);
        return 0;
    }

    /// <summary>Returns the index of a header word's value among the choices. Reports a fault for any other value.</summary>
    public int Choose(string word, string[] choices, string usual = "")
    {
        int choice = Array.IndexOf(choices, Header.GetValueOrDefault(word, usual));
        if (choice < 0)
            Fault($"'{word}' is one of {string.Join(", ", choices)}", word);
        return Math.Max(choice, 0);
    }

    /// <summary>Returns the difficulty as the number used in level records.</summary>
    public int ReadDifficulty() => Choose("difficulty", ["hard", "normal", "easy"], usual: "normal");

    /// <summary>Returns the block of a sign after "first". Reports a fault when there is none, or when it has a cover.</summary>
    protected string CheckFirst(string sign, string block, string cover, int line)
    {
        if (block.Length == 0 || cover.Length > 0)
            AddFault($"'first' needs blocks without a cover, not '{sign}'", line);
        return block;
    }

    protected int LineOf(string where) => _lines.GetValueOrDefault(where, 1);

    /// <summary>Adds a fault, sorted by line.</summary>
    protected void AddFault(string text, int line) =>
        Faults.Insert(Faults.FindLastIndex(fault => fault.Line <= line) + 1, new LevelFault(FileName, line, text));

    protected void AddUnknown(string word, int line) => AddFault($"unknown or repeated word '{word}'", line);
}
