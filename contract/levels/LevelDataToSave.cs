using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Levels;

/// <summary>The levels stored on this computer.</summary>
public class LevelDataToSave() : DataContainerBase("cacheLevelData.dat")
{
    public int currentLevelDataVersion;

    /// <summary>Levels in ascending order.</summary>
    public List<LevelDataByFNW> levelDataList = [];

    public override bool HasContent => levelDataList.Count > 0;
}
