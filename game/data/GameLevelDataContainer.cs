using Gildbrook.Engine.Logging;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data.Network;

namespace Gildbrook.Game.Data;

/// <summary>The levels at hand, from the player's own one on.</summary>
public sealed class GameLevelDataContainer : LevelDataToSave
{
    private const int MaxLevelCountAtOnce = 300;

    private LevelDataByFNW? _lastDownloadedLevelData;

    /// <summary>A level was fetched singly.</summary>
    public event Action? levelDataFromServerSubject;

    /// <summary>-1 when there are none; likewise below.</summary>
    public int minLevelStored => levelDataList.Count > 0 ? levelDataList.Min(static level => level.gid) : -1;

    public int maxLevelStored => levelDataList.Count > 0 ? levelDataList.Max(static level => level.gid) : -1;

    /// <summary>The copy that was fetched last wins. Whoever changes to another account offline plays what the game was shipped with.</summary>
    public LevelDataByFNW? GetLevelData(int nGid)
    {
        if (_lastDownloadedLevelData?.gid == nGid)
            return _lastDownloadedLevelData;

        LevelDataByFNW? level = levelDataList.Find(level => level.gid == nGid) ?? LevelCatalogue.Find(App.Current.Options.PackageFiles, nGid);
        if (level is null)
            App.Current.Log.Error($"Failed to get level data! : {levelDataList.Count}, {nGid} : {currentLevelDataVersion}");
        return level;
    }

    /// <summary>The player's next level.</summary>
    public LevelDataByFNW? GetNowLevelData() => GetLevelData(DataManager.UserInfo.GetCurrentGameLevel());

    public void UpdateLevelData(LevelDataByFNW newData)
    {
        _lastDownloadedLevelData = newData;
        levelDataFromServerSubject.Raise(App.Current.Log);
    }

    /// <summary>The levels at hand can't be trusted: the next check fetches them all anew.</summary>
    public void Distrust()
    {
        _lastDownloadedLevelData = null;
        currentLevelDataVersion = -1;
    }

    /// <summary>
    /// Drops the levels that lie behind the player and fetches those ahead, a window of 300 in all. At the last level the
    /// window lies behind, for playing again. Old levels stay until new ones have come. The action runs in any case.
    /// </summary>
    public void CheckAndUpdateLevelData(int serverGameLevelVersion, int currentGID, int maxLevel, Action? onComplete = null)
    {
        bool isOutdated = currentLevelDataVersion < serverGameLevelVersion;
        int first = currentGID < maxLevel ? currentGID : Math.Max(1, maxLevel - MaxLevelCountAtOnce + 1);
        int last = Math.Min(first + MaxLevelCountAtOnce - 1, maxLevel);
        int next = isOutdated || minLevelStored > first || maxLevelStored < first ? first : maxLevelStored + 1;
        if (next > last)
        {
            levelDataList.RemoveAll(level => level.gid < first);
            onComplete?.Invoke();
            return;
        }

        NetworkMessageFunctions.Net_LoadNewLevels(
            (levels, version) =>
            {
                if (levels.Length > 0)
                {
                    levelDataList.RemoveAll(level => level.gid < first || level.gid >= next);
                    levelDataList.AddRange(levels);
                    currentLevelDataVersion = version;
                }

                onComplete?.Invoke();
            },
            next,
            last,
            currentLevelDataVersion);
    }
}
