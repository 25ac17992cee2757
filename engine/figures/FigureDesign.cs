using System.Numerics;

namespace Gildbrook.Engine.Figures;

/// <summary>
/// One picture of a figure. Positions are in the figure's own units from its middle, y up. A part without a picture is
/// seen only while a clip gives it one.
/// </summary>
public sealed record FigurePart(string Name, string Picture = "")
{
    public Vector2 Position { get; init; }

    /// <summary>The point that the part rotates and scales around, from the middle of its picture.</summary>
    public Vector2 Pivot { get; init; }
    public float Rotation { get; init; }
    public Vector2 Scale { get; init; } = Vector2.One;
    public float Alpha { get; init; } = 1;
    public bool IsGlow { get; init; }
}

/// <summary>The parts of a figure from back to front, its clips, and skins that replace pictures.</summary>
public sealed class FigureDesign(string name)
{
    private Dictionary<string, Clip>? _clipsByName;

    public string Name { get; } = name;

    public IReadOnlyList<FigurePart> Parts { get; init; } = [];

    public IReadOnlyList<Clip> Clips { get; init; } = [];

    /// <summary>Pictures that each skin replaces: skin name, then part name, then picture name.</summary>
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> Skins { get; init; } =
        new Dictionary<string, IReadOnlyDictionary<string, string>>();

    public Clip? FindClip(string clip)
    {
        _clipsByName ??= Clips.ToDictionary(static item => item.Name);
        return _clipsByName.GetValueOrDefault(clip);
    }
}
