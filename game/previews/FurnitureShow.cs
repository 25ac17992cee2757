using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Home;
using Gildbrook.Game.Home.Slots;

namespace Gildbrook.Game.Previews;

/// <summary>Shows rooms with the first, second and third choice in each slot, to check everything that moves.</summary>
internal static class FurnitureShow
{
    private const int Choices = 3;
    private const float RoomHeight = 1440;

    public static Box Build(IEnumerable<int> codes)
    {
        EpisodeData[] rooms = [.. codes.Select(RoomBook.Find).OfType<EpisodeData>()];
        int columns = Choices * Enumerable.Range(1, Math.Max(rooms.Length, 1)).MaxBy(roomsInRow => FindScale(rooms.Length, roomsInRow));
        float scale = FindScale(rooms.Length, columns / Choices);
        var show = new Box("Furniture", anchor: Anchor.Fill)
        {
            new Grid(columns, Screen.Width * scale, RoomHeight * scale) { IsCentred = true },
        };
        foreach (EpisodeData room in rooms)
        {
            for (int choice = 0; choice < Choices; choice++)
            {
                Box furnished = Furnish(room, choice);
                furnished.LocalScale = new Vector3(scale, scale, 1);
                show.Add(new Box(furnished.Name) { furnished });
            }
        }

        return show;
    }

    private static float FindScale(int rooms, int roomsInRow) =>
        Math.Min(1f / (Choices * roomsInRow), Screen.Height / RoomHeight / MathF.Ceiling((float)rooms / roomsInRow));

    private static Box Furnish(EpisodeData room, int choice)
    {
        var box = new Box($"{room.EpisodeCode}-{choice + 1}", size: (Screen.Width, RoomHeight))
        {
            new Image($"{room.EpisodeCode}_{room.spriteMainBG}"),
        };
        foreach (DecorationItemSlot slot in room.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
        {
            var piece = new FurniturePiece(slot.itemName, static () => { }) { At = slot.Place };
            box.Add(piece);
            piece.ShowPicture(slot.GetSlotDecorationImage(choice), slot.TryGetAnimationObj(choice));
        }

        return box;
    }
}
