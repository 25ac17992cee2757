using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;

namespace Gildbrook.Game.Content;

/// <summary>The rooms that are here, by their code: 10011 is the first of the first house.</summary>
public static class RoomBook
{
    private static readonly AppState<HashSet<int>> _readTexts = new(static () => []);

    /// <summary>Null when the room is not here, or not yet.</summary>
    public static EpisodeData? Find(int code)
    {
        if (ReadText(code, RoomFiles.Episode) is not { } text || RecordJson.Read<EpisodeData>(text) is not { } room)
            return null;

        if (RecordJson.Read<RoomMotion>(ReadText(code, RoomFiles.Motion)) is { } motion)
            AddMotion(room, motion);
        return room;
    }

    /// <summary>One of the room's files.</summary>
    public static string? ReadText(int code, string file) => BundleShelf.Find(ContentPaths.BundleOf(code))?.ReadText(file);

    /// <summary>Once a run, adds the room's title, its slots' names and what the hosts say in it to the game's texts.</summary>
    public static void ReadTexts(int code)
    {
        if (!_readTexts.Value.Contains(code) && ReadText(code, RoomFiles.Texts) is { } table)
            ReadTexts(code, table);
    }

    /// <summary>Newer ones than came with the room.</summary>
    public static void ReadTexts(int code, string table)
    {
        _readTexts.Value.Add(code);
        LocalizationText.Import(table);
    }

    private static void AddMotion(EpisodeData room, RoomMotion motion)
    {
        var forms = motion.items.ToDictionary(static item => item.itemID);
        foreach (DecorationItemDetail item in room.listDecorationSlots.SelectMany(static slot => slot.itemList))
            item.prefItem = forms.GetValueOrDefault(item.itemID);
    }
}
