using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Levels;

/// <summary>The levels that the game holds ready.</summary>
public class LevelDataToSave() : DataContainerBase("cacheLevelData.dat")
{
    public int currentLevelDataVersion;

    /// <summary>Ascending.</summary>
    public List<LevelDataByFNW> levelDataList = [];

    public override bool HasContent => levelDataList.Count > 0;
}
