using System.Globalization;

namespace Gildbrook.Contract.Levels.Text;

/// <summary>A tool or booster: its bit in the record and the first level that allows it.</summary>
public readonly record struct Unlock(int Bit, int Level);

/// <summary>The signs of the board grids and the words of the header, shared by all levels: the file "legend.txt".</summary>
public sealed class LevelLegend
{
    private LevelLegend()
    {
    }

    public Dictionary<string, CellObjects> Cells { get; } = [];

    /// <summary>The object code behind a goal's word.</summary>
    public Dictionary<string, string> Goals { get; } = [];

    public Dictionary<string, Unlock> Tools { get; } = [];

    public Dictionary<string, Unlock> Boosters { get; } = [];

    public static LevelLegend Read(string text)
    {
        var legend = new LevelLegend();
        string section = "";
        foreach (string line in text.Split('\n'))
        {
            string[] words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || line.StartsWith('#'))
                continue;

            if (words.Length == 1)
                section = words[0];
            else if (section == "cells")
                legend.AddCells(words[0], words[1]);
            else if (section == "goals")
                legend.Goals[words[0]] = words[1];
            else
                (section == "tools" ? legend.Tools : legend.Boosters)[words[0]] = new Unlock(Number(words[1]), Number(words[2]));
        }

        return legend;
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>"W1-5" stands for W1 to W5, and "*" in its objects for that digit.</summary>
    private void AddCells(string sign, string objects)
    {
        if (sign is not [char letter, char first and >= '0' and <= '9', '-', char last and >= '0' and <= '9'])
        {
            Cells[sign] = CellObjects.Parse(objects);
            return;
        }

        for (char digit = first; digit <= last; digit++)
            Cells[$"{letter}{digit}"] = CellObjects.Parse(objects.Replace('*', digit));
    }
}
