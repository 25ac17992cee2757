using Gildbrook.Engine.Routines;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Classic.Screens;

/// <summary>Wins each level at the player's first turn. Used by a preview of the win.</summary>
internal sealed class ClassicWinShow : Component
{
    private const float Pause = 0.5f;

    protected override void OnStarted() => StartRoutine(WinAll());

    private static IEnumerator<Wait> WinAll()
    {
        while (true)
        {
            yield return Wait.Until(IsTurn);
            yield return Wait.Seconds(Pause);
            IngameDataStorage.Instance.CompleteGoals();
            GameManager.Instance.executeLogic(LOGIC_SEQUENCE.LEVEL_RESULT_CHECK, default, needDelay: true);
            yield return Wait.Until(static () => !IsTurn());
        }
    }

    private static bool IsTurn() => App.Current.Scenes.Find<GameManager>() is not null && !PopupManager.Instance.AreThereActivePopups
        && GameManager.Instance.getController<InputController>() is { CurrentState: INPUT_STATE.DEFAULT } input && input.TouchEnable();
}
