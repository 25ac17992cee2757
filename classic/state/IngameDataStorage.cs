using System.Globalization;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Events;

namespace Gildbrook.Classic.State;

/// <summary>
/// State of the level being played: remaining moves and goals, and records of the player's actions. The records are
/// sent to the server when the level ends.
/// </summary>
public sealed class IngameDataStorage : SingletonForSceneObject<IngameDataStorage>
{
    private readonly Dictionary<string, int> _collectGoals = [];

    public LevelData loadedLevelData { get; private set; } = new();

    /// <summary>The parsed tables of the level, such as its goals and the colours of new blocks.</summary>
    public LevelTables Tables { get; private set; } = new();

    public int currentGameModeID => loadedLevelData.game_mode;

    public WatchedCount moveCount { get; } = new();

    /// <summary>Tickets of the limited-time event gathered in this level.</summary>
    public WatchedCount ticketCount { get; } = new();

    /// <summary>Number of pieces to collect for each goal code, in the order of the level's record.</summary>
    public IReadOnlyDictionary<string, int> goalBlocks => Tables.goalBlocks;

    /// <summary>Number of pieces still to be collected for each goal code.</summary>
    public IReadOnlyDictionary<string, int> collectGoals => _collectGoals;

    /// <summary>Coins for winning the level.</summary>
    public int totalCoin { get; set; }

    public int ingameItem1 { get; set; }
    public int ingameItem2 { get; set; }
    public int ingameItem3 { get; set; }
    public int ingameItem4 { get; set; }
    public int addMove3 { get; set; }
    public int addMove5 { get; set; }

    public List<IngamePlayDataBigQuery> BigQueriesDatas { get; } = [];

    public bool IsBringDownMode => currentGameModeID == GameDefine.BRING_DOWN_MODE;
    public bool IsTileMode => currentGameModeID == GameDefine.TILE_MODE;
    public bool IsSpashMode => currentGameModeID == GameDefine.SPLASH_MODE;

    public bool AreGoalsComplete
    {
        get
        {
            foreach (int left in _collectGoals.Values)
            {
                if (left > 0)
                    return false;
            }

            return true;
        }
    }

    /// <exception cref="Contract.Levels.LevelFormatException">The level's record is invalid.</exception>
    public void LevelStart(LevelData level)
    {
        loadedLevelData = level;
        Tables = LevelDataParser.Parse(level, PieceSpecs.Codes.Goals);
        _collectGoals.Clear();
        foreach ((string code, int count) in Tables.goalBlocks)
            _collectGoals[code] = count;
        moveCount.Value = Math.Max(level.move + FindMoveChange(level.gid), 1);
    }

    /// <summary>Counts one use of a tool.</summary>
    public void CountItem(Enum_ItemIID item)
    {
        switch (item)
        {
            case Enum_ItemIID.Hammer:
                ingameItem1++;
                break;
            case Enum_ItemIID.Rocket_V:
                ingameItem2++;
                break;
            case Enum_ItemIID.Bomb:
                ingameItem3++;
                break;
            case Enum_ItemIID.Rocket_H:
                ingameItem4++;
                break;
        }
    }

    public void DecreaseMoveCount() => moveCount.Value = Math.Max(moveCount.Value - 1, 0);

    public bool IsGoalBlock(string goalCode) => Tables.goalBlocks.ContainsKey(goalCode);

    public bool IsCollectingComplete(string goalCode) => _collectGoals.TryGetValue(goalCode, out int left) && left <= 0;

    public int GetCurrentGoalRemainCount() => _collectGoals.Values.Sum();

    /// <summary>Counts one collected piece. Does nothing when the level doesn't ask for it.</summary>
    /// <param name="isDisplayUpdateRightNow">
    /// False for a piece that flies to the goal's icon. The display is then updated when it lands.
    /// </param>
    public void CollectGoal(string goalCode, bool isDisplayUpdateRightNow)
    {
        if (!IsGoalBlock(goalCode))
            return;

        _collectGoals[goalCode] = Math.Max(_collectGoals[goalCode] - 1, 0);
        if (isDisplayUpdateRightNow)
            ShowCollected(goalCode);
    }

    /// <summary>Notifies the display that pieces of a goal have been collected.</summary>
    public static void ShowCollected(string goalCode, int count = 1, bool hasLanded = false) =>
        SignalManager<GoalCollectingData>.Notify(
            SignalTypes.UPDATE_GOAL_BLOCK_DISPLAY, new GoalCollectingData(goalCode, -count, hasLanded));

    /// <summary>Sets all remaining goals to 0.</summary>
    public void CompleteGoals()
    {
        foreach ((string code, int left) in _collectGoals.ToArray())
        {
            _collectGoals[code] = 0;
            ShowCollected(code, left);
        }
    }

    /// <summary>Sets the number of cells to paint, which is known only when the board has been built.</summary>
    public void SetSplashGoalCount(int count)
    {
        if (IsGoalBlock(GameDefine.TILE_SPLASH_CODE))
            _collectGoals[GameDefine.TILE_SPLASH_CODE] = count;
    }

    public void SaveBigqueryData(BIGQUERY_ACTION action)
    {
        DateTimeOffset now = App.Clock.UtcNow;
        string player = DataManager.GetTRUID();
        var record = new IngamePlayDataBigQuery
        {
            uid = player,
            gid = loadedLevelData.gid,
            date = now.ToString("G", CultureInfo.InvariantCulture),
            // "mm" is the minutes, also in place of the month. All former records have ids of this form.
            session_id = player + now.ToString("yymmddhhmmss", CultureInfo.InvariantCulture),
            nation = LocalizationText.LanguageName,
            platform = "android",
            move = moveCount.Value,
            obs_count = MapDataManager.Instance.GetAllObsCountForBigquery(),
            action = (int)action,
        };
        (record.t_1, record.t_1_count) = GoalAt(0);
        (record.t_2, record.t_2_count) = GoalAt(1);
        (record.t_3, record.t_3_count) = GoalAt(2);
        (record.t_4, record.t_4_count) = GoalAt(3);
        BigQueriesDatas.Add(record);
    }

    private (string Code, int Left) GoalAt(int index) =>
        Tables.goalBlocks.Keys.ElementAtOrDefault(index) is { } code ? (code, _collectGoals[code]) : ("", 0);

    /// <summary>Returns the change of the level's moves: fewer after a series of wins, more after losses.</summary>
    private static int FindMoveChange(int level)
    {
        int wins = DataManager.StatisticInfo.current_level_success_count;
        return wins > 0
            ? DataManager.GameInfo.GetDynamicBalancingMoveCount(level, wins, isFailUser: false)
            : DataManager.GameInfo.GetDynamicBalancingMoveCount(
                level, DataManager.StatisticInfo.current_level_fail_count, isFailUser: true);
    }
}
