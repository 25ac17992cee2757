using Gildbrook.Contract.Json;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Game.Content;

/// <summary>The levels shipped with the game, including practice boards, by number.</summary>
public static class LevelCatalogue
{
    private const string FileName = "levels/levels.json";

    /// <summary>Returns null when there is no such level.</summary>
    public static LevelDataByFNW? Find(IFileStore package, int number) => ReadAll(package).Find(level => level.gid == number);

    public static List<LevelDataByFNW> ReadAll(IFileStore package) =>
        package.ReadText(FileName) is { } text ? RecordJson.Read<List<LevelDataByFNW>>(text) ?? [] : [];
}
