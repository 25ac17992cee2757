namespace Gildbrook.Game.Framework.States;

public abstract class UIState(int id)
{
    public int StateID { get; } = id;

    public abstract void OnEnter();

    public virtual void OnExit()
    {
    }

    /// <summary>Called when the player clicks the object that the states belong to.</summary>
    public virtual void OnAction()
    {
    }
}
