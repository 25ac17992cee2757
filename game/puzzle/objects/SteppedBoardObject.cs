namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>An object of the board that acts by itself: a block, or what covers a block or a tile.</summary>
public abstract class SteppedBoardObject : AbstractGameBoardObject
{
    /// <summary>Null before it has been made and once it has left its board.</summary>
    internal BoardObjects? Group { get; set; }

    /// <summary>Counts the objects of a group in the order of their making.</summary>
    internal int Number { get; set; }

    /// <summary>The object has a place among those that its group steps.</summary>
    internal bool IsStepped { get; set; }

    /// <summary>It has something to do, so it needs steps. Whoever gives it something to do wakes it.</summary>
    public bool IsAwake { get; protected set; } = true;

    /// <summary>The level may go on as far as this object is concerned.</summary>
    public abstract bool IsStableState { get; }

    public abstract bool IsReadyToDisposeState { get; }

    public abstract void UpdateMe(float delta);

    protected void Wake()
    {
        IsAwake = true;
        Group?.Wake(this);
    }
}
