using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home;

/// <summary>The plan of the house: slides over the room like a sheet of paper, and away again by itself.</summary>
public sealed class UIBluePrintEffect : UIObject
{
    private const int Order = 4;
    private const float OpenTweenTime = 2;
    private const float CloseTweenTime = 1;
    private const float AutoCloseTime = 4;

    private static readonly Vector2 _away = new(-Screen.Width - 100, -400);

    private readonly Box _blocker = new("Blueprint", anchor: Anchor.Fill, isShown: false);
    private readonly Box _front = new("Front", size: (Screen.Width, Screen.Height));
    private readonly Box _curl = new("Curl", size: (320, 320), anchor: Anchor.BottomRight, pivot: (1, 0)) { new Image("blueprint_curl") { TakesPointer = false } };
    private Tween? _autoClose;

    private UIBluePrintEffect()
    {
        _front.Add(new Image("blueprint"));
        _front.Add(_curl);
        _blocker.Add(new Image());
        _blocker.Add(_front);
    }

    public static void AddToScene()
    {
        var effect = new UIBluePrintEffect();
        App.Current.Scenes.Add(new Canvas("Blueprint", Order) { effect._blocker, effect });
    }

    public void UIOpen()
    {
        BackButtonHandler.Instance.ExecuteAll();
        App.Sound.Play(SoundNames.SFX_PopupOpen);
        UILobbyMain.Instance?.HideObjects();
        _blocker.Show();
        _front.StopTweens();
        _front.At = _away;
        _front.LocalRotation = 12;
        _front.TweenAt(Vector2.Zero, OpenTweenTime).Ease(Ease.OutQuart);
        _front.TweenRotation(0, OpenTweenTime).Ease(Ease.OutQuart);
        _curl.StopTweens();
        _curl.LocalScale = new Vector3(1.5f, 1.5f, 1);
        _curl.TweenScale(0.8f, OpenTweenTime).Ease(Ease.InOutQuad).OnEnd(() => _curl.TweenScale(0.95f, 0.9f).Ease(Ease.InOutSine).Repeat(0, swings: true));
        RegisterCloseButtonEvent(UIClose);
        _autoClose = Object.TweenNothing(AutoCloseTime).OnEnd(UIClose);
    }

    public void UIClose()
    {
        _autoClose?.Stop();
        RemoveCloseButtonEvent();
        App.Sound.Play(SoundNames.SFX_PopupClose);
        _front.StopTweens();
        _curl.StopTweens();
        _curl.TweenScale(2.6f, CloseTweenTime);
        _front.TweenRotation(12, CloseTweenTime).Ease(Ease.InQuad);
        _front.TweenAt(_away, CloseTweenTime).Ease(Ease.InQuad).OnEnd(() =>
        {
            _blocker.Hide();
            UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
        });
    }

    private void OnShowBluePrint()
    {
        AppEventManager.AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType.BluePrint);
        UIOpen();
    }

    protected override void OnStarted() => UILobbyMain.Instance?.RoomButtons.Add(new Box("ShowPlan", size: (140, 148))
    {
        new Image("panel_slot"),
        new Button(OnShowBluePrint) { ClickSound = SoundNames.SFX_Click },
        new Box("Plan", at: (0, 8), size: (104, 104)) { new Image("icon_blueprint") { TakesPointer = false } },
        new Box("Word", at: (0, -2), size: (180, 44), Anchor.Bottom) { new Label(LocalizationText.Show("Lobby_Button_Blueprint"), 34, outline: Theme.OnWood) { SmallestSize = 20 } },
    });
}
