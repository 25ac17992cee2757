using Gildbrook.Contract.Events;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Ingame.Start;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Lobby.Lives;

namespace Gildbrook.Game.Previews;

/// <summary>
/// A party time to try out: a small lobby leads into one level after another. Buttons beside the board win or lose a
/// level at once.
/// </summary>
internal sealed class PartyShow : Component
{
    private readonly LevelButtons _levels = new(LifePopups.Show, LevelStartPopup.Build);

    private PartyShow()
    {
    }

    /// <param name="level">The player's level.</param>
    public static void Start(int level)
    {
        App app = App.Current;
        GameOptionInfo.InitGameOption([new OptionInfo { oid = OptionNumber.MaxLevel, option_value = "100" }]);
        DataManager.MyInfo.current_game_level = level;
        DataManager.ContentsDataInfo.InitPartyTime(new NetPartyTimeDataOnLogin
        {
            code = NetPartyTimeDataOnLogin.Success,
            oneClearReainTime = 200000,
        });
        LevelConsole.IsWanted = true;
        app.Scenes.Register(nameof(EnumSceneNames.Ingame), IngameScene.Build);
        app.Scenes.Register(nameof(EnumSceneNames._2_Lobby), BuildLobby);
        SceneObject.Spawn("SceneController").Add(new SceneController()).Object.Keep();
        SceneController.SwitchScene(EnumSceneNames._2_Lobby);
    }

    protected override void OnStarted()
    {
        UILobbyMain.Instance!.ShowObjects(isFirstInLobby: true);
        if (PopUpPartyTimeGuide.TakeChance())
            PopupManager.Instance.ShowPopup(PopUpPartyTimeGuide.Build);
    }

    private static void BuildLobby()
    {
        var lobby = new PartyShow();
        var canvas = new Canvas("Lobby") { new Box("Town", anchor: Anchor.Fill) { new Image("title_bg") } };
        UILobbyMain.AddTo(canvas, lobby._levels.OnLevelStart, lobby._levels.OnRandomLevelStart);
        canvas.Add(lobby);
        App.Current.Scenes.Add(canvas);
        App.Current.Scenes.Add(PopupCanvas.Make());
    }
}
