using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Classic;

public enum ShakeType
{
    ROCKET = 1,
    TNT = 2,
    TURTLE = 3,
    UFO = 4,
    ROCKET_TOP = 5,
    ROCKET_LR = 6,
    ROCKET_X_ROCKET = 11,
    TNT_X_ROCKET = 21,
    TNT_X_TNT = 22,
    UFO_X_ROCKET = 31,
    UFO_X_TNT = 32,
    TURTLE_X_TURTLE = 33,
    UFO_X_UFO = 41,
    VROCKET = 51,
    VROCKET_X_VROCKET = 52,
    DROCKET_X_DROCKET = 53,
    VROCKET_X_TNT = 54,
}

/// <summary>Shaking of the board. Times are in seconds, distances in cells.</summary>
public sealed class ShakeBoardData
{
    /// <summary>Time between two new offsets.</summary>
    public float shakeFrequency;

    /// <summary>Events that shake the board. The board doesn't shake for any other event.</summary>
    public List<ShakeInfo> shakeInfos = [];

    public static ShakeBoardData Read(string json) => RecordJson.Read<ShakeBoardData>(json)!;
}

public sealed class ShakeInfo
{
    public ShakeType target;
    public float delay;
    public float duration;

    /// <summary>Max offset.</summary>
    public ShakeFactor shakeFactor = new();
}

public sealed class ShakeFactor
{
    public float x;
    public float y;
}
