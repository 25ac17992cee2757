using Gildbrook.Game;

namespace Gildbrook.Classic.Lobby;

public static class ClassicLobby
{
    /// <summary>Opens the developers' lobby in place of the title.</summary>
    public static void Start()
    {
        App.Current.Scenes.Register(nameof(EnumSceneNames._2_Lobby_AutoTest), TestIntro.Build);
        GameScenes.Start(EnumSceneNames._2_Lobby_AutoTest);
        // Live levels return to this scene when they end.
        App.Current.Scenes.Register(nameof(EnumSceneNames._2_Lobby), LobbySceneAutoTest.Build);
    }
}
