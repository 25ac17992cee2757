using System.Numerics;

namespace Gildbrook.Contract.Home;

/// <summary>A dialogue of the hosts.</summary>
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

    /// <summary>Name of the portrait, without "character_" in front.</summary>
    public string characterType = "";

    /// <summary>2 shows the speaker on the right, mirrored.</summary>
    public byte pos;

    /// <summary>
    /// Things in the room that the line is about, each as x and y from the middle of the room. Empty shows the whole
    /// room.
    /// </summary>
    public float[][] lookAt = [];

    /// <summary>The same as places. One that isn't whole is left out: rooms come from servers too.</summary>
    public IEnumerable<Vector2> Things => lookAt.Where(static place => place is { Length: > 1 }).Select(static place => place.ToVector2());
}
