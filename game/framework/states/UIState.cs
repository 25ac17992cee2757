namespace Gildbrook.Game.Framework.States;

public abstract class UIState(int id)
{
    public int StateID { get; } = id;

    /// <summary>The one that this state followed; itself when it was entered anew.</summary>
    public UIState? PrevState { get; internal set; }

    public abstract void OnEnter();

    public virtual void OnExit()
    {
    }

    /// <summary>The player has clicked what the states belong to.</summary>
    public virtual void OnAction()
    {
    }
}
