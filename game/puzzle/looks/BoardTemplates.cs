using System.Collections.Frozen;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Every figure and effect of the board by the name that the rules ask for.</summary>
public static class BoardTemplates
{
    private const float UsualLength = 1;

    private static readonly FrozenDictionary<string, FigureDesign> _figures = ((FigureDesign[])
    [
        BlockFigures.Normal,
        TileFigures.Tile,
        TileFigures.Pipe,
        TileFigures.Outline,
        MarkFigures.Selector,
    ]).ToFrozenDictionary(static design => design.Name);

    public static IReadOnlyDictionary<string, FigureDesign> Figures => _figures;

    /// <summary>A new copy. An unknown name makes an empty object.</summary>
    public static SceneObject Make(string name)
    {
        var made = new SceneObject(name);
        if (_figures.TryGetValue(name, out FigureDesign? design))
            made.Add(new Figure(design));
        return made;
    }

    /// <summary>Seconds that an effect is to be seen.</summary>
    public static float LengthOf(string name) => UsualLength;
}
