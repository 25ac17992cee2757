using System.Numerics;
using Gildbrook.Contract.Home;

namespace Gildbrook.Tools.Assets.Bundles;

/// <summary>A room with the first choice in each slot.</summary>
internal static class FurnishedRoom
{
    /// <summary>Size of all rooms, in units. The screen shows the whole width, but only the middle of the height.</summary>
    public const float Width = 1920;
    public const float Height = 1440;

    /// <summary>Lists the room's pictures from back to front.</summary>
    /// <param name="folder">Folder with the files of the room.</param>
    /// <returns>The file of each picture and the position of its middle, relative to the middle of the room, y down.</returns>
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

    /// <summary>
    /// Returns the icon of an item whose picture is incomplete without its moving parts, since the icon shows
    /// everything.
    /// </summary>
    private static string FindPicture(string folder, DecorationItemDetail item)
    {
        string icon = Path.Combine(folder, $"{item.itemID}_icon.svg");
        return File.Exists(icon) ? icon : Path.Combine(folder, $"{item.itemID}_img.svg");
    }
}
