using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Data;

/// <summary>The player's account, lives and open tutorials.</summary>
public sealed class UserInfoContainer : UserInfoToSave
{
    /// <summary>The player's number until he was sent back to the title, where the next login says who plays.</summary>
    public string former_tr_uid = "";

    /// <summary>The number of the player whose record this is. Empty until the server has given him one.</summary>
    public string Owner => myInfo.tr_uid.Length > 0 ? myInfo.tr_uid : former_tr_uid;

    /// <summary>Never beyond the last level there is.</summary>
    public int GetCurrentGameLevel() => Math.Min(myInfo.current_game_level, GameOptionInfo.MaxLevel);

    public bool IsMaxLevelCleared() => myInfo.current_game_level > GameOptionInfo.MaxLevel;

    /// <summary>Pays the coins and opens the next level. The life that this one cost comes back.</summary>
    public void WinLevel(int coins)
    {
        myInfo.EarnCoin(coins);
        MoveToNextGameLevel();
        lifeData.AddLife();
        statisticInfo.LevelClear();
    }

    public int MoveToNextGameLevel()
    {
        if (!IsMaxLevelCleared())
            myInfo.current_game_level++;
        return myInfo.current_game_level;
    }

    public void UpdateTutorialProgress(Enum_TutorialCode code) => tutorialProgressList.Remove(code);

    /// <summary>The tutorial is still to be shown.</summary>
    public bool TutorialAvailibilityCheck(Enum_TutorialCode code) => tutorialProgressList.Contains(code);
}
