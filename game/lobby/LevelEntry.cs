using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Lobby.Lives;

namespace Gildbrook.Game.Lobby;

/// <summary>The way from the lobby into a level.</summary>
public static class LevelEntry
{
    /// <summary>Uses a life, reports the boosters chosen in the store and changes scenes behind closed doors. False without a life.</summary>
    public static bool Enter(LevelDataByFNW level)
    {
        if (!LifeSystem.Instance.UseLife())
            return false;

        FenLarkGlobalDataStorage.Instance.loadLevelDataFNW = level;
        DataManager.StatisticInfo.LevelStart();
        UILoadingBlocker.Instance.ShowGameEnterEffect(level);
        double shutTime = App.Current.Clock.Now + LevelEnterEffect.Shut;
        NetworkMessageFunctions.Net_LevelStart(level.gid, _ =>
            UILoadingBlocker.Instance.Object.TweenNothing((float)Math.Max(shutTime - App.Current.Clock.Now, 0)).OnEnd(ChangeScenes));
        return true;
    }

    private static void ChangeScenes()
    {
        UILobbyMain.Instance?.HideObjects();
        SceneController.SwitchScene(EnumSceneNames.Ingame);
    }
}
