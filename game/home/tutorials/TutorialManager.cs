using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home.Tutorials;

/// <summary>Guides a new player through the first steps in the lobby. The back key is disabled meanwhile.</summary>
public sealed class TutorialManager : Component
{
    /// <summary>Drawing order, above the lobby and the room's windows, below popups.</summary>
    private const int Order = 5;

    private static readonly AppState<TutorialManager?> _instance = new(static () => null);

    private readonly Enum_TutorialCode _code;
    private readonly Tutorial_FirstSlot _scenario;
    private bool _isAbleToMoveNext;

    private TutorialManager(Enum_TutorialCode code, Tutorial_FirstSlot scenario) => (_code, _scenario) = (code, scenario);

    public static bool IsTutorialInProgress => !_instance.Value.IsMissing();

    /// <summary>Starts a tutorial. Returns false when the player has seen it.</summary>
    public static bool TutorialStart(Enum_TutorialCode code, UIEpisodeSlotItem firstSlot)
    {
        if (!DataManager.UserInfo.TutorialAvailibilityCheck(code))
            return false;

        var scenario = new Tutorial_FirstSlot(firstSlot);
        var manager = new TutorialManager(code, scenario);
        _instance.Value = manager;
        AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("06. Lobby Tutorial Started");
        App.Current.Scenes.Add(new Canvas("Tutorial", Order) { scenario, manager });
        return true;
    }

    /// <summary>Called when the player has completed a step.</summary>
    public static void MoveNextStep(Enum_TutorialCode code)
    {
        if (IsTutorialInProgress && _instance.Value!._code == code)
            _instance.Value._isAbleToMoveNext = true;
    }

    /// <summary>Ends the tutorial.</summary>
    public static void End()
    {
        if (!IsTutorialInProgress)
            return;

        TutorialManager manager = _instance.Value!;
        _instance.Value = null;
        manager._scenario.Clear();
        DataManager.UserInfo.UpdateTutorialProgress(manager._code);
        NetworkMessageFunctions.Net_TutorialFinish(manager._code);
        AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("09. Lobby Tutorial Ended");
        manager.Destroy();
        manager.Object.TweenNothing(Spotlight.FadeSeconds).OnEnd(manager.Object.Destroy);
    }

    /// <summary>Cancels the tutorial when the player can't complete a step.</summary>
    public static void Abandon()
    {
        if (!IsTutorialInProgress)
            return;

        End();
        UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
    }

    protected override void OnStarted()
    {
        BackButtonHandler.Instance.IsHeld = true;
        StartRoutine(Play());
    }

    protected override void OnDestroyed()
    {
        if (_instance.Value == this)
            _instance.Value = null;
        if (BackButtonHandler.HasInstance)
            BackButtonHandler.Instance.IsHeld = false;
    }

    private IEnumerator<Wait> Play()
    {
        foreach (Action step in _scenario.Steps)
        {
            _isAbleToMoveNext = false;
            step();
            yield return Wait.Until(() => _isAbleToMoveNext);
        }

        End();
    }
}
