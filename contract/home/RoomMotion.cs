using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Home;

/// <summary>Continuous animations in a room.</summary>
public sealed class RoomMotion
{
    public List<ItemMotion> items = [];
}

/// <summary>Animation of an item: pictures drawn over the still item, from back to front, each with its own loop.</summary>
public sealed class ItemMotion
{
    [ListKey]
    public int itemID;
    public List<MovingLayer> layers = [];
}

public sealed class MovingLayer
{
    public string picture = "";

    /// <summary>Offset of the upper left corner from that of the item's picture. x right, y down.</summary>
    public float[] at = [];

    /// <summary>The point that the picture rotates and scales around, from its own upper left corner.</summary>
    public float[] pivot = [];

    /// <summary>Length of the loop.</summary>
    public float seconds;

    /// <summary>Interpolation between keys: "smooth" or "linear".</summary>
    public string easing = "";

    /// <summary>Keys in ascending order of time. A single key makes a still picture.</summary>
    public List<MotionKey> keys = [];
}

public sealed class MotionKey
{
    public float time;

    /// <summary>Offset from the picture's normal position: x right, y down.</summary>
    public float[] move = [];

    /// <summary>Rotation in degrees, clockwise.</summary>
    public float rotate;
    public float[] scale = [];
    public float alpha;
}
