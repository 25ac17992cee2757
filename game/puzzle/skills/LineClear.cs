namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>How a line runs over the board. The defaults are those of a line block.</summary>
public readonly record struct LineClear
{
    /// <summary>Brings carpet along; what its first cell passes on is laid in any case.</summary>
    public bool IsCarpet { get; init; }

    /// <summary>Board units a second; 0 for the usual speed.</summary>
    public float Speed { get; init; }

    /// <summary>Seconds before it sets off.</summary>
    public float Delay { get; init; }

    /// <summary>Leaves the first cell alone.</summary>
    public bool IgnoresOrigin { get; init; }

    /// <summary>Runs on behind shields.</summary>
    public bool IgnoresShields { get; init; }

    /// <summary>The cross hammer's: shows its own bursts.</summary>
    public bool IsScissor { get; init; }

    /// <summary>Without beam.</summary>
    public bool IsPlain { get; init; }
}
