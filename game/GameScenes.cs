using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Errors;
using Gildbrook.Game.Home;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Popups;
using Gildbrook.Game.Login;

namespace Gildbrook.Game;

/// <summary>Every scene of the game, and its start.</summary>
public static class GameScenes
{
    public static void Start()
    {
        App app = App.Current;
        app.Scenes.Register(nameof(EnumSceneNames._1_Login), BuildLogin);
        app.Scenes.Register(nameof(EnumSceneNames._2_Lobby), BuildLobby);
        app.Scenes.Register(nameof(EnumSceneNames.Ingame), IngameScene.Build);
        app.Scenes.Add(new SceneObject("Services") { new CrashManager(), new SceneController() }).Keep();
        SceneController.SwitchScene(EnumSceneNames._1_Login);
    }

    private static void BuildLogin()
    {
        App app = App.Current;
        app.Scenes.Add(new Canvas { LoginScene.Build() });
        app.Scenes.Add(ScenePopups.Make());
    }

    private static void BuildLobby()
    {
        App app = App.Current;
        int code = DataManager.CurrentEpisodeCode;
        EpisodeData room = RoomBook.Find(app.Options.PackageFiles, code) ?? throw new InvalidOperationException($"There is no room {code}.");
        IReadOnlyList<int> chosen = DataManager.EpisodeProgress.Find(code)?.selectedSlotItems ?? [];
        app.Scenes.Add(new Canvas("Room", order: 0) { new RoomView(room, chosen) });
        LobbyScene.AddToScene();
    }
}
