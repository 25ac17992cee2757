using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Game.Content;

/// <summary>The rooms shipped with the game, by their code: 10011 is the first of the first house.</summary>
public static class RoomBook
{
    /// <summary>Null when there is no such room.</summary>
    public static EpisodeData? Find(IFileStore package, int code) =>
        package.ReadText($"episodes/{code}/episode.json") is { } text ? RecordJson.Read<EpisodeData>(text) : null;

    /// <summary>Adds the room's title, its slots' names and what the hosts say in it to the game's texts.</summary>
    public static void ReadTexts(IFileStore package, int code)
    {
        LocalizationText.Init();
        if (package.ReadText($"texts/{code}.csv") is { } table)
            LocalizationText.Import(table);
    }
}
