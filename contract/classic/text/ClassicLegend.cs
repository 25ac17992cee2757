using Gildbrook.Contract.Levels.Text;

namespace Gildbrook.Contract.Classic.Text;

/// <summary>The signs of the grids and the words of the header, shared by all levels: the file "legend.txt".</summary>
public sealed class ClassicLegend
{
    private ClassicLegend()
    {
    }

    public Dictionary<string, ClassicCell> Cells { get; } = [];

    /// <summary>The code behind a sign of the grid "floor".</summary>
    public Dictionary<string, string> Floor { get; } = [];

    /// <summary>The code behind a goal's or colour's word.</summary>
    public Dictionary<string, string> Goals { get; } = [];

    public static ClassicLegend Read(string text)
    {
        var legend = new ClassicLegend();
        foreach ((string section, string[] words) in LegendText.Read(text))
        {
            if (section == "cells")
                legend.Cells[words[0]] = ClassicCell.Parse(words[1]);
            else
                (section == "floor" ? legend.Floor : legend.Goals)[words[0]] = words[1];
        }

        return legend;
    }
}
