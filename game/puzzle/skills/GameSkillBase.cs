namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>A short-lived actor that works on the board over time. The board counts as moving while one runs.</summary>
public abstract class GameSkillBase(Board board)
{
    /// <summary>Set by the skill; the manager then removes it with the next step.</summary>
    public bool isDone { get; protected set; }

    protected Board Board { get; } = board;

    /// <summary>Starts the skill, inside the call that adds it.</summary>
    public virtual void Ignite()
    {
    }

    /// <summary>Each fixed step, from the one after the start.</summary>
    public virtual void UpdateMe(float delta)
    {
    }

    /// <summary>Gives back all that the skill holds: cells, blocks, sounds. Also runs when the level is left in between.</summary>
    public virtual void Destroy()
    {
    }
}
