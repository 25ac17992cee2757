using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Framework.Screens;

/// <summary>
/// Keeps every input from the game while it waits, and covers the way into a level. One for the whole run, for an
/// effect begun in the lobby ends in the level.
/// </summary>
public sealed class UILoadingBlocker : Singleton<UILoadingBlocker>, ILateStep
{
    /// <summary>Above every screen and popup.</summary>
    private const int CanvasOrder = 90;

    private const float SecondsBeforeWord = 0.5f;
    private const string Turn = "TURN";

    private static readonly FigureDesign _wheelDesign = new("Loading wheel")
    {
        Parts = [new FigurePart("wheel", "icon_loading") { Scale = new Vector2(1.3f) }],
        Clips = [new Clip(Turn, 3) { new ClipTrack("wheel") { Rotation = [(0, 0), (3, -360, Ease.Linear)] } }],
    };

    private readonly Canvas _canvas = new("Loading", CanvasOrder);
    private readonly Image _blocker = new("loading_veil");
    private readonly Box _cover;
    private readonly Box _loadingText;
    private readonly Label _text = new("", 40, outline: Theme.OnDark);
    private readonly Figure _wheel = new(_wheelDesign);
    private readonly LevelDoors _doors = new();
    private Tween _word;
    private View _view = View.Pixels;

    public UILoadingBlocker()
    {
        _loadingText = new Box("Loading text", size: (600, 300))
        {
            new Box("Wheel", at: (0, 50)) { _wheel },
            new Box("Text", at: (0, -60), size: (600, 60)) { _text },
        };
        _cover = new Box("Cover", anchor: Anchor.Fill, isShown: false) { _blocker, new Button { GivesWay = false }, _loadingText };
    }

    /// <summary>Says what it waits for, until it is shown the next time.</summary>
    public string Text
    {
        set => _text.Text = value;
    }

    /// <summary>True hides everything but still takes every input.</summary>
    public void ShowLoadingBlocker(bool bHideLoadingAnimation)
    {
        _word.Stop();
        Text = LocalizationText.Show("Common_Loading");
        _loadingText.IsShown = !bHideLoadingAnimation;
        _blocker.Tint = bHideLoadingAnimation ? Color.White.Fade(0) : Color.White;
        _cover.IsShown = true;
        if (!bHideLoadingAnimation)
            _wheel.Play(Turn, loops: true);
        BackButtonHandler.Instance.BlockBackButton(true);
    }

    /// <summary>Takes every input at once, but shows so only when the answer keeps the player waiting.</summary>
    public void WaitForAnswer()
    {
        ShowLoadingBlocker(bHideLoadingAnimation: true);
        _word = Object.TweenNothing(SecondsBeforeWord).OnEnd(() => ShowLoadingBlocker(bHideLoadingAnimation: false));
    }

    public void CloseLoadingBlocker()
    {
        _word.Stop();
        _blocker.Tint = Color.White;
        _cover.IsShown = false;
        BackButtonHandler.Instance.BlockBackButton(false);
    }

    /// <summary>Also leaves the way into a level, wherever it is.</summary>
    public void Reset()
    {
        _doors.Vanish();
        CloseLoadingBlocker();
    }

    /// <summary>Plays the way into the level over the change of scenes.</summary>
    public void ShowGameEnterEffect(LevelDataByFNW level)
    {
        ShowLoadingBlocker(bHideLoadingAnimation: true);
        _doors.Play(level);
    }

    /// <summary>The way into a level is being shown.</summary>
    public bool IsEntering => _doors.AreShown;

    /// <summary>Does not ask the way into a hard level.</summary>
    public bool IsEnterFX() => _doors.AreNormalShown;

    /// <summary>The level begins with this action, as soon as the way in has been shown too.</summary>
    public void LetsLevelStart(Action effectCompleteCallback) => _doors.HandOver(() =>
    {
        CloseLoadingBlocker();
        effectCompleteCallback();
    });

    public void LateStep(float seconds)
    {
        if (_view == App.Screen.View)
            return;

        _view = App.Screen.View;
        _canvas.FitView();
    }

    protected override void OnCreated()
    {
        _canvas.Add(_cover);
        _canvas.Add(_doors);
        Object.Add(_canvas);
    }
}
