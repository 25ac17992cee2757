using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home.Tutorials;

/// <summary>Leads a new player through his first steps at home, one at a time. Meanwhile the back key is without effect.</summary>
public sealed class TutorialManager : Component
{
    /// <summary>Above the lobby and all windows of the room, below popups.</summary>
    private const int Order = 5;

    private static readonly AppState<TutorialManager?> _instance = new(static () => null);

    private readonly Enum_TutorialCode _code;
    private readonly Tutorial_FirstSlot _scenario;
    private bool _isAbleToMoveNext;

    private TutorialManager(Enum_TutorialCode code, Tutorial_FirstSlot scenario) => (_code, _scenario) = (code, scenario);

    public static bool IsTutorialInProgress => !_instance.Value.IsMissing();

    /// <summary>False when the player has seen it.</summary>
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

    /// <summary>The player has done what the step asked for.</summary>
    public static void MoveNextStep(Enum_TutorialCode code)
    {
        if (IsTutorialInProgress && _instance.Value!._code == code)
            _instance.Value._isAbleToMoveNext = true;
    }

    /// <summary>Lets the player go on by himself.</summary>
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
        manager.Object.Destroy();
    }

    /// <summary>The player can't do what it asks for, and must not be stuck.</summary>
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
