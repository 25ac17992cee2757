using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Game.Home;

/// <summary>The rooms shipped with the game, by their code: 10011 is the first of the first house.</summary>
public static class RoomBook
{
    /// <summary>Null when there is no such room.</summary>
    public static EpisodeData? Find(IFileStore package, int code) =>
        package.ReadText($"episodes/{code}/episode.json") is { } text ? RecordJson.Read<EpisodeData>(text) : null;
}
