using Gildbrook.Contract.Rules;

namespace Gildbrook.Game.Data;

/// <summary>The server's tables, and this device's sound switches.</summary>
public sealed class GameInfoContainer : GameInfoToSave
{
    private const int LevelsPerRow = 15;

    /// <summary>Replaces options that can't be read with their previous values.</summary>
    public void MendOptions(GameInfoToSave former)
    {
        foreach (OptionInfo option in optionList)
        {
            if (option.IsReadable || former.optionList.Find(known => known.oid == option.oid) is not { } known)
                continue;

            App.Current.Log.ErrorOnce($"Option {option.oid} is no number and stays {known.option_value}: {option.option_value}");
            option.option_value = known.option_value;
        }
    }

    public ItemInfoDesc? GetItemInfoDesc(int iid) => itemInfoDesc.Find(item => item.iid == iid);

    public List<TutorialIngameData> GetTargetTutorials(int gid) => tutorialIngameList.FindAll(page => page.gid == gid);

    public TutorialIngameData? GetIngameTutorialDataByTid(int tid) => tutorialIngameList.Find(page => page.tid == tid);

    /// <summary>Returns -1 for a table without a version.</summary>
    public int GetTableVersion(Enum_TableType type)
    {
        if (type == Enum_TableType.GameResulCalcTable)
            return gameResultCalcTable.GetVersion();

        App.Current.Log.Error($"GetTableVersion failed : {type} is not exist");
        return -1;
    }

    /// <summary>Returns the coins for a won level.</summary>
    public int GetGameClearCoin(int moveCount, int difficulty) =>
        gameResultCalcTable.GetClearCoin(difficulty, gameResultCalcTable.GetCoin(moveCount));

    /// <summary>Returns the coins for a won level in which leftover specials count too.</summary>
    public int GetGameClearCoin(int moveCount, int[] specialBlocks, int difficulty) =>
        gameResultCalcTable.GetClearCoin(
            difficulty,
            gameResultCalcTable.GetCoin(moveCount) + gameResultCalcTable.GetRemainSpecialBlockCoin(specialBlocks));

    /// <summary>Returns the moves to add after losses, or a negative number after consecutive wins.</summary>
    public int GetDynamicBalancingMoveCount(int level, int continiousCount, bool isFailUser)
    {
        List<DynamicBalancingData> rows = isFailUser ? gameMoveFail : gameMoveSuccess;
        if (continiousCount <= 0 || rows.Count == 0)
            return 0;

        List<int> counts = rows[Math.Clamp((level - 1) / LevelsPerRow, 0, rows.Count - 1)].count_list;
        if (counts.Count == 0)
            return 0;

        int moves = counts[Math.Min(continiousCount, counts.Count) - 1];
        return isFailUser ? moves : -moves;
    }
}
