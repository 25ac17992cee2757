using Gildbrook.Contract.Home;
using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home.Tutorials;

/// <summary>Guides the player from the first icon in the room to the first item and then to the first level.</summary>
internal sealed class Tutorial_FirstSlot : Box
{
    private const float LandingSeconds = 1.1f;
    private const float SlideSeconds = 0.6f;

    private readonly UIEpisodeSlotItem _firstSlot;
    private readonly Spotlight _spotlight = new();

    /// <summary>Blocks all clicks between two steps.</summary>
    private readonly Box _curtain = new("Curtain", anchor: Anchor.Fill, isShown: false) { new Image() };
    private SceneObject? _arrow;

    public Tutorial_FirstSlot(UIEpisodeSlotItem firstSlot)
        : base("First slot", anchor: Anchor.Fill)
    {
        _firstSlot = firstSlot;
        Add(_spotlight);
        Add(_curtain);
    }

    /// <summary>True when the player is in the first room and has bought nothing yet.</summary>
    public static bool IsDue =>
        DataManager.CurrentEpisodeCode == EpisodeData.FirstCareerCode
        && DataManager.CurrentRooms.CurrentEpisodeProgressInfo!.GetPlacedSlotCount() == 0
        && DataManager.UserInfo.TutorialAvailibilityCheck(Enum_TutorialCode.FirstSlot);

    /// <summary>The steps. Each begins when the player has completed the previous one.</summary>
    public IEnumerable<Action> Steps => [ShowIcon, LetDrag, ShowConfirm, ShowPlay];

    private void ShowIcon()
    {
        // The circle contains the icon with its price, and the arrow above it.
        _spotlight.ShowAt(_firstSlot.Marks.ToWorld(new Vector2(0, 30)), 1.15f);
        PointAt(_firstSlot.Marks, height: 66);
    }

    /// <summary>Needs no hint, since the slot itself shows what to do.</summary>
    private void LetDrag() => Clear();

    private void ShowConfirm() => PointAt(_firstSlot.Room.SelectWindow.ConfirmButton, height: 76);

    private void ShowPlay()
    {
        AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("07. Second Cutscene Started");
        Clear();
        _curtain.Show();
        this.TweenNothing(LandingSeconds).OnEnd(() =>
        {
            UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
            UILobbyMain.Instance?.ShowStartButtonArrow(true);
            AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("08. Second Cutscene Ended");
        });
        this.TweenNothing(LandingSeconds + SlideSeconds).OnEnd(() =>
        {
            if (UILobbyMain.Instance is { } lobby)
                _spotlight.ShowAt(lobby.PlayButton.ToWorld(Vector2.Zero), 1.6f);
            _curtain.Hide();
        });
    }

    private void PointAt(SceneObject target, float height)
    {
        _arrow = ParticlePoolManager.Instance.FX_TutoArrow.Build();
        _arrow.LocalPosition = new Vector3(0, height, 0);
        target.Add(_arrow);
    }

    /// <summary>Hides everything that the last step has shown.</summary>
    public void Clear()
    {
        _spotlight.TurnOff();
        _arrow?.Destroy();
        _arrow = null;
    }
}
