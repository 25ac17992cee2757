using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Errors;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Ingame.Start;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Promotion;
using Gildbrook.Game.Login;
using Gildbrook.Game.Services.Analytics;
using Gildbrook.Game.Services.Notifications;
using Gildbrook.Game.Services.Support;

namespace Gildbrook.Game;

/// <summary>Registers all scenes of the game and starts it.</summary>
public static class GameScenes
{
    /// <param name="first">
    /// The scene to start with. A scene that is not part of the players' game is registered by the caller first.
    /// </param>
    public static void Start(EnumSceneNames first = EnumSceneNames._1_Login)
    {
        App app = App.Current;
        app.Scenes.Register(nameof(EnumSceneNames._1_Login), BuildLogin);
        app.Scenes.Register(nameof(EnumSceneNames._2_Lobby), BuildLobby);
        app.Scenes.Register(nameof(EnumSceneNames.Ingame), IngameScene.Build);
        app.Scenes.Add(new SceneObject("Services")
        {
            new CrashManager(),
            new SceneController(),
            new NoticeCard(),
            new FatalErrorWindow(),
        }).Keep();
        SDKInitializer.CreateSDKInitializer();
        GetCountryCode.TryGetCountryCode();
        OM_CrossPromotionBase.Instance.RequestCrossPromotionInfo();
        SceneController.SwitchScene(first);
    }

    private static void BuildLogin()
    {
        App app = App.Current;
        app.Scenes.Add(new Canvas { LoginScene.Build() });
        app.Scenes.Add(PopupCanvas.Make());
    }

    internal static void BuildLobby()
    {
        UIEpisodeDataContainer.AddToScene();
        LobbyScene.AddToScene(LevelStartPopup.Build);
        App.Current.Scenes.Add(PopupCanvas.Make());
    }
}
