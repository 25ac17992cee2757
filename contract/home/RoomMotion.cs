using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Home;

/// <summary>What moves in a room at rest.</summary>
public sealed class RoomMotion
{
    public List<ItemMotion> items = [];
}

/// <summary>The moving form of an item: pictures over its still one, from back to front, each in a loop of its own.</summary>
public sealed class ItemMotion
{
    [ListKey]
    public int itemID;
    public List<MovingLayer> layers = [];
}

public sealed class MovingLayer
{
    public string picture = "";

    /// <summary>Of its upper left corner, from that of the item's picture; x right, y down.</summary>
    public float[] at = [];

    /// <summary>The point it turns and grows about, from its own upper left corner.</summary>
    public float[] pivot = [];

    /// <summary>The loop's length.</summary>
    public float seconds;

    /// <summary>Between two keys: "smooth" or "linear".</summary>
    public string easing = "";

    /// <summary>In the order of their times. One alone stands still.</summary>
    public List<MotionKey> keys = [];
}

public sealed class MotionKey
{
    public float time;

    /// <summary>x right, y down.</summary>
    public float[] move = [];

    /// <summary>Degrees, clockwise.</summary>
    public float rotate;
    public float[] scale = [];
    public float alpha;
}
