using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>A short effect: particles, and parts that are moved by the clip "PLAY".</summary>
public sealed record EffectDesign(string Name, float Length = 1)
{
    public IReadOnlyList<FigurePart> Parts { get; init; } = [];

    public IReadOnlyList<ClipTrack> Tracks { get; init; } = [];

    public IReadOnlyList<ParticleDesign> Particles { get; init; } = [];

    /// <summary>See <see cref="FigureDesign.Skins"/>.</summary>
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> Skins { get; init; } =
        new Dictionary<string, IReadOnlyDictionary<string, string>>();

    /// <summary>Null for an effect that has only particles.</summary>
    public FigureDesign? Figure => field ??= Parts.Count == 0 ? null : MakeFigure();

    private FigureDesign MakeFigure()
    {
        var clip = new Clip("PLAY", Length);
        foreach (ClipTrack track in Tracks)
            clip.Add(track);
        return new FigureDesign(Name) { Parts = Parts, Clips = [clip], Skins = Skins };
    }
}
