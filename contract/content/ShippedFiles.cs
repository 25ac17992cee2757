using Gildbrook.Contract.Home;
using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Content;

/// <summary>The game's data files in their initial state, before the game has saved anything or reached a server.</summary>
public static class ShippedFiles
{
    /// <summary>Folder within the files shipped with the game.</summary>
    public const string Folder = "Palisande";

    /// <summary>Max number of levels that the game keeps in its level list.</summary>
    private const int MaxLevels = 300;

    /// <summary>Returns the texts of the files by file name.</summary>
    public static Dictionary<string, string> Make(GameContent content)
    {
        DataContainerBase[] containers =
        [
            content.MakeNewPlayer(),
            content.Rules,
            new LevelDataToSave
            {
                currentLevelDataVersion = content.LevelVersion,
                levelDataList = [.. content.Levels.Take(MaxLevels)],
            },
            EpisodeProgress.Career(content, [], 0),
            EpisodeProgress.Special(content, [], 0),
            new AlteredDecorationItemSlotInfoToSave(),
        ];
        return containers.ToDictionary(static container => container.FileName, static container => container.ToFileText());
    }
}
