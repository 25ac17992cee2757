using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Picker;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home;

/// <summary>Shows the plan of the furnished room, which slides over the screen like a sheet of paper and then back.</summary>
public sealed class UIBluePrintEffect : UIObject
{
    private const int Order = 4;
    private const float OpenTweenTime = 2;
    private const float CloseTweenTime = 1;
    private const float AutoCloseTime = 4;

    /// <summary>Position at which the page rests, with its corner still folded.</summary>
    private const float RestingFold = 0.94f;

    private readonly Box _blocker = new("Blueprint", anchor: Anchor.Fill, isShown: false);
    private readonly FoldedPage _front = new();
    private Tween _autoClose;

    public UIBluePrintEffect()
    {
        _blocker.Add(new Image());
        _blocker.Add(new Box("Front") { _front });
    }

    public void AddToScene() => App.Current.Scenes.Add(new Canvas("Blueprint", Order) { _blocker, this });

    /// <param name="plan">Name of the room's plan. If the picture is missing, the plan of the house is shown.</param>
    public void SetImage(string plan) =>
        _front.Pictures = App.Options.Pictures.Find(plan) is null ? ["blueprint"] : [plan, "blueprint_sheet"];

    public void UIOpen()
    {
        BackButtonHandler.Instance.ExecuteAll();
        App.Sound.Play(SoundNames.SFX_PLAN_OPEN);
        UILobbyMain.Instance?.HideObjects();
        _blocker.Show();
        _front.Unfolded = 0;
        Turn(RestingFold, OpenTweenTime).Ease(Ease.InOutQuad)
            .OnEnd(() => Turn(RestingFold - 0.02f, 0.9f).Ease(Ease.InOutSine).Repeat(0, swings: true));
        RegisterCloseButtonEvent(UIClose);
        _autoClose = Object.TweenNothing(AutoCloseTime).OnEnd(UIClose);
    }

    public void UIClose()
    {
        _autoClose.Stop();
        RemoveCloseButtonEvent();
        App.Sound.Play(SoundNames.SFX_PLAN_CLOSE);
        Turn(0, CloseTweenTime).Ease(Ease.InQuad).OnEnd(() =>
        {
            _blocker.Hide();
            UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
        });
    }

    private Tween Turn(float unfolded, float seconds)
    {
        _front.Object.StopTweens();
        return _front.Object.TweenValue(() => _front.Unfolded, share => _front.Unfolded = share, unfolded, seconds);
    }

    private void OnShowBluePrint()
    {
        AppEventManager.AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType.BluePrint);
        UIOpen();
    }

    protected override void OnStarted() =>
        UILobbyMain.Instance?.RoomButtons.Add(new UIButtonOpenEpisodeWidnow(
            "ShowPlan",
            "icon_blueprint",
            "Lobby_Button_Blueprint",
            OnShowBluePrint,
            isNew: false));
}
