namespace Gildbrook.Game.Framework.States;

/// <summary>What a part of the interface is doing now, one state at a time.</summary>
public sealed class UIFSM
{
    private readonly Dictionary<int, UIState> _states = [];

    public UIState? CurrentState { get; private set; }

    /// <summary>Replaces a state with the same id.</summary>
    public void AddState(UIState newState) => _states[newState.StateID] = newState;

    public void ChangeState(int stateID)
    {
        if (!_states.TryGetValue(stateID, out UIState? next))
        {
            App.Current.Log.Error($"[FSM] : state [ID:{stateID}] does not exist. ");
            return;
        }

        CurrentState?.OnExit();
        CurrentState = next;
        next.OnEnter();
    }

    public void OnClickCurrentState() => CurrentState?.OnAction();
}
