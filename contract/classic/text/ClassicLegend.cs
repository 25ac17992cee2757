using Gildbrook.Contract.Levels.Text;

namespace Gildbrook.Contract.Classic.Text;

/// <summary>The file "legend.txt", which defines the signs of the grids and the words of the header for all levels.</summary>
public sealed class ClassicLegend
{
    private ClassicLegend()
    {
    }

    public Dictionary<string, ClassicCell> Cells { get; } = [];

    /// <summary>Tile codes by their sign in the grid "floor".</summary>
    public Dictionary<string, string> Floor { get; } = [];

    /// <summary>Piece codes by the word for a goal or colour.</summary>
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
