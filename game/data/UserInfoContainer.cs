using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Data;

/// <summary>The player's account, lives and open tutorials.</summary>
public sealed class UserInfoContainer : UserInfoToSave
{
    /// <summary>Id of the player before the game returned to the title, where the next login determines who plays.</summary>
    public string former_tr_uid = "";

    /// <summary>Id of the player whose record this is. Empty until the server has assigned one.</summary>
    public string Owner => myInfo.tr_uid.Length > 0 ? myInfo.tr_uid : former_tr_uid;

    /// <summary>Returns the player's next level, but at most the last existing one.</summary>
    public int GetCurrentGameLevel() => Math.Min(myInfo.current_game_level, GameOptionInfo.MaxLevel);

    public bool IsMaxLevelCleared() => myInfo.current_game_level > GameOptionInfo.MaxLevel;

    public int MoveToNextGameLevel()
    {
        if (!IsMaxLevelCleared())
            myInfo.current_game_level++;
        return myInfo.current_game_level;
    }

    public void UpdateTutorialProgress(Enum_TutorialCode code) => tutorialProgressList.Remove(code);

    /// <summary>Whether the tutorial has not been shown yet.</summary>
    public bool TutorialAvailibilityCheck(Enum_TutorialCode code) => tutorialProgressList.Contains(code);
}
