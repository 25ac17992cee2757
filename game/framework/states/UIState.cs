namespace Gildbrook.Game.Framework.States;

public abstract class UIState(int id)
{
    public int StateID { get; } = id;

    public abstract void OnEnter();

    public virtual void OnExit()
    {
    }

    /// <summary>The player has clicked what the states belong to.</summary>
    public virtual void OnAction()
    {
    }
}
