using System.Globalization;

namespace Gildbrook.Contract.Levels.Text;

/// <summary>A tool or booster: its bit in the level record, and the first level that allows it.</summary>
public readonly record struct Unlock(int Bit, int Level);

/// <summary>
/// The file "legend.txt". It defines for all levels what the signs in a grid stand for, and the words of the header. A
/// sign is a short text without spaces, such as "r" or "W1".
/// </summary>
public sealed class LevelLegend
{
    private LevelLegend()
    {
    }

    public Dictionary<string, CellObjects> Cells { get; } = [];

    /// <summary>Object codes by the word used in goals.</summary>
    public Dictionary<string, string> Goals { get; } = [];

    public Dictionary<string, Unlock> Tools { get; } = [];

    public Dictionary<string, Unlock> Boosters { get; } = [];

    public static LevelLegend Read(string text)
    {
        var legend = new LevelLegend();
        foreach ((string section, string[] words) in LegendText.Read(text))
        {
            if (section == "cells")
                legend.Cells[words[0]] = CellObjects.Parse(words[1]);
            else if (section == "goals")
                legend.Goals[words[0]] = words[1];
            else
                (section == "tools" ? legend.Tools : legend.Boosters)[words[0]] = new Unlock(Number(words[1]), Number(words[2]));
        }

        return legend;
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
