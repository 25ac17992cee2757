using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Home;
using Gildbrook.Game.Home.Slots;

namespace Gildbrook.Game.Previews;

/// <summary>The rooms that are here, each with all its first, second and third choices: everything that moves at rest.</summary>
internal static class FurnitureShow
{
    private const int Choices = 3;
    private const float RoomHeight = 1440;

    private static readonly int[] _rooms = [10011, 10012, 10013, 10021, 10022, 10023, 20011, 20012];

    public static Box Build()
    {
        EpisodeData[] rooms = [.. _rooms.Select(RoomBook.Find).OfType<EpisodeData>()];
        float scale = Math.Min(Screen.Height / RoomHeight / rooms.Length, 1f / Choices);
        var show = new Box("Furniture", anchor: Anchor.Fill);
        for (int row = 0; row < rooms.Length; row++)
        {
            for (int choice = 0; choice < Choices; choice++)
            {
                Box room = Furnish(rooms[row], choice);
                room.LocalScale = new Vector3(scale, scale, 1);
                room.At = new Vector2((choice - 1) * Screen.Width, (((rooms.Length - 1) / 2f) - row) * RoomHeight) * scale;
                show.Add(room);
            }
        }

        return show;
    }

    private static Box Furnish(EpisodeData room, int choice)
    {
        var box = new Box($"{room.EpisodeCode}-{choice + 1}", size: (Screen.Width, RoomHeight)) { new Image($"{room.EpisodeCode}_{room.spriteMainBG}") };
        foreach (DecorationItemSlot slot in room.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
        {
            var piece = new FurniturePiece(slot.itemName, static () => { }) { At = slot.Place };
            box.Add(piece);
            piece.ShowPicture(slot.GetSlotDecorationImage(choice), slot.TryGetAnimationObj(choice));
        }

        return box;
    }
}
