using Gildbrook.Contract.Levels.Text;

namespace Gildbrook.Contract.Classic.Text;

/// <summary>
/// The file "legend.txt". It defines for all levels what the signs in a grid stand for, and the words of the header. A
/// sign is one or two characters.
/// </summary>
public sealed class ClassicLegend
{
    private ClassicLegend()
    {
    }

    public Dictionary<string, ClassicCell> Cells { get; } = [];

    /// <summary>The tile code of each sign in the grid "floor".</summary>
    public Dictionary<string, string> Floor { get; } = [];

    /// <summary>The piece code of each word for a goal or colour.</summary>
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
