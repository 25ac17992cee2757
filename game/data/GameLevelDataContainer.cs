using R3;
using System.Text.Json.Serialization;

namespace Gildbrook.Game.Data;

/// <summary>The levels at hand, from the player's own one on.</summary>
public sealed class GameLevelDataContainer : LevelDataToSave
{
    /// <summary>Tells of each level that was fetched singly.</summary>
    [JsonIgnore]
    public readonly Subject<LevelDataByFNW> levelDataFromServerSubject = new();

    private LevelDataByFNW? _lastDownloadedLevelData;

    /// <summary>-1 when there are none; likewise below.</summary>
    public int minLevelStored => levelDataList.Count > 0 ? levelDataList.Min(static level => level.gid) : -1;

    public int maxLevelStored => levelDataList.Count > 0 ? levelDataList.Max(static level => level.gid) : -1;

    /// <summary>The copy that was fetched last wins.</summary>
    public LevelDataByFNW? GetLevelData(int nGid)
    {
        if (_lastDownloadedLevelData?.gid == nGid)
            return _lastDownloadedLevelData;

        LevelDataByFNW? level = levelDataList.Find(level => level.gid == nGid);
        if (level is null)
            App.Current.Log.Error($"Failed to get level data! : {levelDataList.Count}, {nGid} : {currentLevelDataVersion}");
        return level;
    }

    /// <summary>The player's next level.</summary>
    public LevelDataByFNW? GetNowLevelData() => GetLevelData(DataManager.UserInfo.GetCurrentGameLevel());

    public void UpdateLevelData(LevelDataByFNW newData)
    {
        _lastDownloadedLevelData = newData;
        levelDataFromServerSubject.OnNext(newData);
    }
}
