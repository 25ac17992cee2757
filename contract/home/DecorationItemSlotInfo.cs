using System.Numerics;
using System.Text.Json.Serialization;
using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Home;

/// <summary>A place in a room for which the player chooses something.</summary>
public class DecorationItemSlotInfo
{
    /// <summary>The episode's code times 100, plus the slot's number from 1.</summary>
    [ListKey]
    public int slotID;

    /// <summary>A text key.</summary>
    public string itemName = "";

    /// <summary>1: something is torn down, and there is nothing to choose.</summary>
    public byte slotCategory;
    public byte slotType;

    /// <summary>x, y and z in the room.</summary>
    public float[] iconPos = [];

    /// <summary>x and y from there to the marker, if it would hide something that players look at.</summary>
    public float[] markShift = [];
    public int price;

    /// <summary>Higher lies on top.</summary>
    public int layerPriority;

    /// <summary>Tier, and order within it.</summary>
    public int priority_1;
    public int priority_2;
    public bool hasDefaultImage;
    public List<DecorationItemDetail> itemList = [];

    /// <summary>From the middle of the room.</summary>
    public Vector2 Place => iconPos.ToVector2();

    public int SlotIndex => slotID % 100 - 1;

    public bool IsDemolitionSlot() => slotCategory == 1;
}

public sealed class DecorationItemDetail
{
    [ListKey]
    public int itemID;

    /// <summary>Its moving form, null for none. It is read from a file of its own.</summary>
    [JsonIgnore]
    public ItemMotion? prefItem;

    /// <summary>The square of the picture that stands for the item in lists: left, top and width.</summary>
    public float[] iconCrop = [];
}
