using System.Numerics;

namespace Gildbrook.Contract.Home;

/// <summary>A dialogue.</summary>
public sealed class CutsceneDataContainer
{
    public int cutsceneID;
    public CutsceneScript[] cutsceneScripts = [];
    public bool isAbleToSkip;
}

public sealed class CutsceneScript
{
    public string textKey = "";
    public string characterName = "";

    /// <summary>Names the portrait "character_…".</summary>
    public string characterType = "";

    /// <summary>2: on the far side, mirrored.</summary>
    public byte pos;

    /// <summary>The things that the line is about, each with x and y from the middle of the room. Empty: the whole room.</summary>
    public float[][] lookAt = [];

    /// <summary>The same as places. One that isn't whole is left out: rooms come from servers too.</summary>
    public IEnumerable<Vector2> Things => lookAt.Where(static place => place is { Length: > 1 }).Select(static place => place.ToVector2());
}
