using System.Numerics;
using Gildbrook.Contract.Home;

namespace Gildbrook.Tools.Assets.Bundles;

/// <summary>A room in which every slot holds its first choice.</summary>
internal static class FurnishedRoom
{
    /// <summary>The size of every room, in units. The screen shows all of its width and the middle of its height.</summary>
    public const float Width = 1920;
    public const float Height = 1440;

    /// <summary>Lists the room's pictures from back to front.</summary>
    /// <param name="folder">The room's source.</param>
    /// <returns>Each picture's file, and the place of its middle from the middle of the room, y down.</returns>
    public static IEnumerable<(string File, Vector2 Place)> List(string folder, EpisodeData room)
    {
        string walls = Path.Combine(folder, $"{room.spriteMainBG}.svg");
        if (File.Exists(walls))
            yield return (walls, Vector2.Zero);

        foreach (DecorationItemSlot slot in room.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
        {
            if (slot.itemList is [{ } item, ..] && FindPicture(folder, item) is var picture && File.Exists(picture))
                yield return (picture, slot.Place * new Vector2(1, -1));
        }
    }

    /// <summary>An item that lacks something without its moving parts has an icon, which is complete.</summary>
    private static string FindPicture(string folder, DecorationItemDetail item)
    {
        string icon = Path.Combine(folder, $"{item.itemID}_icon.svg");
        return File.Exists(icon) ? icon : Path.Combine(folder, $"{item.itemID}_img.svg");
    }
}
