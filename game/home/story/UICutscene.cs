using Gildbrook.Contract.Home;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home.Story;

/// <summary>Plays a dialogue of the hosts above the room. A click shows the next line.</summary>
public sealed class UICutscene : Component
{
    private const float CoverMoveSize = 150;
    private const float CoverSeconds = 1;

    /// <summary>Seconds for each thing when a line is about several.</summary>
    private const float LookSeconds = 1.3f;

    private readonly Box _root = new("Cutscene", anchor: Anchor.Fill, isShown: false);
    private readonly Box _topBlocker = new("Upper bar", size: (0, CoverMoveSize), anchor: Anchor.FillTop, pivot: (0.5f, 0));
    private readonly Box _bottomBlocker = new("Lower bar", size: (0, CoverMoveSize), anchor: Anchor.FillBottom, pivot: (0.5f, 1));
    private readonly Box _tapAnywhereText;
    private readonly UICharacterSpeaking _speaking = new();

    /// <summary>Covers the screen. It can be clicked when the whole line is visible.</summary>
    private readonly Button _next;
    private readonly UIEpisodeView _room;
    private CutsceneDataContainer _cutsceneInfo = new();
    private Routine? _looking;
    private Action? _onEnd;
    private int _nextLine;

    private UICutscene(UIEpisodeView room)
    {
        _room = room;
        _next = new Button(OnClick) { GivesWay = false };
        var bar = Theme.OnDark;
        _topBlocker.Add(new Image(Picture.White) { Tint = bar, TakesPointer = false });
        _bottomBlocker.Add(new Image(Picture.White) { Tint = bar, TakesPointer = false });
        _tapAnywhereText = new Box("Hint", at: (0, CoverMoveSize / 2), size: (700, 50), Anchor.Bottom)
        {
            new Label(LocalizationText.Show("Dialogue_Next"), 30) { Tint = Color.White.Fade(0.8f) },
        };
        _root.Add(new Box("NextLine", anchor: Anchor.Fill) { new Image(), _next });
        _root.Add(_topBlocker);
        _root.Add(_bottomBlocker);
        _root.Add(_speaking);
        _root.Add(_tapAnywhereText);
    }

    /// <summary>True from the opening until the bars are hidden.</summary>
    public bool IsPlaying { get; private set; }

    public static UICutscene AddTo(SceneObject canvas, UIEpisodeView room)
    {
        var cutscene = new UICutscene(room);
        canvas.Add(new Box("Story", anchor: Anchor.Fill) { cutscene._root, cutscene });
        return cutscene;
    }

    /// <param name="onEnd">
    /// Called when the last line was read and the bars are hidden, or at once for an empty dialogue. The lobby's
    /// interface stays hidden.
    /// </param>
    public void Play(CutsceneDataContainer cutsceneInfo, Action onEnd)
    {
        if (cutsceneInfo.cutsceneScripts.Length == 0)
        {
            onEnd();
            return;
        }

        (_cutsceneInfo, _onEnd) = (cutsceneInfo, onEnd);
        UIOpen();
    }

    private void UIOpen()
    {
        UILobbyMain.Instance?.HideObjects();
        App.Sound.Play(SoundNames.SFX_Cutscene_In);
        AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL_OBJ("Cutscene Started");
        IsPlaying = true;
        _nextLine = 0;
        _root.Show();
        _tapAnywhereText.LocalScale = Vector3.Zero;
        _topBlocker.At = Vector2.Zero;
        _bottomBlocker.At = Vector2.Zero;
        _next.IsInteractable = false;
        new Sequence(Object)
            .Append(_bottomBlocker.TweenAt(new Vector2(0, CoverMoveSize), CoverSeconds))
            .Join(_topBlocker.TweenAt(new Vector2(0, -CoverMoveSize), CoverSeconds))
            .OnEnd(() =>
            {
                _tapAnywhereText.TweenScale(1, 0.2f);
                ShowNextLine();
            });
    }

    private void OnClick()
    {
        _next.IsInteractable = false;
        if (_nextLine == _cutsceneInfo.cutsceneScripts.Length)
            UIClose();
        else
            ShowNextLine();
    }

    private void ShowNextLine()
    {
        App.Sound.Play(SoundNames.SFX_Click);
        CutsceneScript line = _cutsceneInfo.cutsceneScripts[_nextLine++];
        _speaking.SetInfo(line, () => _next.IsInteractable = true);
        _looking?.Stop();
        if (line.Things.Any())
            _looking = StartRoutine(LookAt(line.Things));
        else
            _room.LookAround();
    }

    private IEnumerator<Wait> LookAt(IEnumerable<Vector2> things)
    {
        foreach (Vector2 thing in things)
        {
            _room.LookAt(thing, _speaking.FreeView);
            yield return Wait.Seconds(LookSeconds);
        }
    }

    private void UIClose()
    {
        // Options opened now with the back key would cover what follows.
        UILoadingBlocker.Instance.ShowLoadingBlocker(bHideLoadingAnimation: true);
        App.Sound.Play(SoundNames.SFX_Cutscene_Out);
        _tapAnywhereText.TweenScale(0, 0.1f);
        _speaking.Close();
        _looking?.Stop();
        _room.LookAround();
        new Sequence(Object)
            .Append(_bottomBlocker.TweenAt(Vector2.Zero, CoverSeconds))
            .Join(_topBlocker.TweenAt(Vector2.Zero, CoverSeconds))
            .OnEnd(Finish);
    }

    private void Finish()
    {
        AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL_OBJ("Cutscene Ended");
        _root.Hide();
        IsPlaying = false;
        UILoadingBlocker.Instance.CloseLoadingBlocker();
        _onEnd?.Invoke();
    }
}
