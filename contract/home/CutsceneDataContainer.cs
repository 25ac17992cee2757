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
}
