namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>An object that acts by itself: a block, or the cover of a block or tile.</summary>
public abstract class SteppedBoardObject : AbstractGameBoardObject
{
    /// <summary>Null before the object has been added to a board and after it has left it.</summary>
    internal BoardObjects? Group { get; set; }

    /// <summary>Increases with each object of the group, in the order of creation.</summary>
    internal int Number { get; set; }

    /// <summary>Whether the object is in the group's list of awake objects.</summary>
    internal bool IsStepped { get; set; }

    /// <summary>
    /// Whether the object has something to do and needs steps. Code that gives it something to do must wake it.
    /// </summary>
    public bool IsAwake { get; protected set; } = true;

    /// <summary>Whether the level can continue as far as this object is concerned.</summary>
    public abstract bool IsStableState { get; }

    public abstract bool IsReadyToDisposeState { get; }

    public abstract void UpdateMe(float delta);

    /// <summary>Called when the object has been created for the board, for kinds that count themselves.</summary>
    public virtual void OnCreated()
    {
    }

    protected void Wake()
    {
        IsAwake = true;
        Group?.Wake(this);
    }
}
