namespace Gildbrook.Game.Framework.States;

/// <summary>A state machine for a part of the interface.</summary>
public sealed class UIFSM
{
    private readonly Dictionary<int, UIState> _states = [];

    public UIState? CurrentState { get; private set; }

    /// <summary>Adds a state. It replaces one with the same id.</summary>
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
