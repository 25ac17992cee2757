using Gildbrook.Contract.Home;
using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Content;

/// <summary>What the game's files hold before it has ever saved or reached a server.</summary>
public static class ShippedFiles
{
    /// <summary>Among the files shipped with the game.</summary>
    public const string Folder = "Palisande";

    /// <summary>As many as the game's own level list takes.</summary>
    private const int MaxLevels = 300;

    /// <summary>Texts by file name.</summary>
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
