using System.Text.Json;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;

namespace Gildbrook.Game.Content;

/// <summary>The rooms that are here, by their code: 10011 is the first of the first house.</summary>
public static class RoomBook
{
    private static readonly AppState<HashSet<int>> _readTexts = new(static () => []);

    /// <summary>Null when the room is not here, not yet, or damaged.</summary>
    public static EpisodeData? Find(int code)
    {
        if (Read(code, RoomFiles.Episode, RecordJson.Read<EpisodeData>) is not { } room)
            return null;

        if (Read(code, RoomFiles.Motion, RecordJson.Read<RoomMotion>) is { } motion)
            AddMotion(room, motion);
        return room;
    }

    /// <summary>Once a run, adds the room's title, its slots' names and what the hosts say in it to the game's texts.</summary>
    public static void ReadTexts(int code)
    {
        if (!_readTexts.Value.Contains(code) && Read(code, RoomFiles.Texts, static text => text) is { } table)
            ReadTexts(code, table);
    }

    /// <summary>Newer ones than came with the room.</summary>
    public static void ReadTexts(int code, string table)
    {
        _readTexts.Value.Add(code);
        LocalizationText.Import(table);
    }

    /// <summary>One of the room's files; null when it is missing or damaged.</summary>
    private static T? Read<T>(int code, string file, Func<string, T?> parse) where T : class
    {
        try
        {
            return BundleShelf.Find(ContentPaths.BundleOf(code))?.ReadText(file) is { } text ? parse(text) : null;
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException or IOException)
        {
            App.Current.Log.ErrorOnce($"{file} of room {code} can't be read: {exception.Message}");
            return null;
        }
    }

    private static void AddMotion(EpisodeData room, RoomMotion motion)
    {
        var forms = motion.items.ToDictionary(static item => item.itemID);
        foreach (DecorationItemDetail item in room.listDecorationSlots.SelectMany(static slot => slot.itemList))
            item.prefItem = forms.GetValueOrDefault(item.itemID);
    }
}
