using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Content;

/// <summary>Files in a room's bundle besides its pictures.</summary>
public static class RoomFiles
{
    public const string Episode = "episode.json";
    public const string Motion = "motion.json";
    public const string Texts = "texts.csv";

    /// <summary>
    /// Reads <see cref="Episode"/>. All slots must be there, since the player's furniture is stored by their numbers.
    /// </summary>
    /// <param name="bundle">Name of the room's bundle.</param>
    /// <exception cref="InvalidDataException">The text belongs to another room or lacks a slot.</exception>
    /// <inheritdoc cref="RecordJson.Read{T}(string?, Action{string})"/>
    public static EpisodeData ReadRoom(string bundle, string text, Action<string> onLeftOut)
    {
        EpisodeData room = RecordJson.Read<EpisodeData>(text, onLeftOut) ?? throw new InvalidDataException("It is empty.");
        if (ContentPaths.BundleOf(room.EpisodeCode) != bundle)
            throw new InvalidDataException($"It describes room {room.EpisodeCode} instead of {bundle}: see episodeNo and episodeSubNo.");

        if (room.listDecorationSlots.Count == 0)
            throw new InvalidDataException("It has no slots.");

        int first = (room.EpisodeCode * 100) + 1;
        for (int i = 0; i < room.listDecorationSlots.Count; i++)
        {
            if (room.listDecorationSlots[i].slotID != first + i)
                throw new InvalidDataException($"Slot {first + i} is missing or not in its place.");
        }

        return room;
    }
}
