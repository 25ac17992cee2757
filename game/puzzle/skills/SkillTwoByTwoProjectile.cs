namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>The plane of a single boomerang, which pops its target.</summary>
public sealed class SkillTwoByTwoProjectile(Board board, BoardCell origin, bool iscarpet) : PlaneFlight(board, origin, iscarpet)
{
    protected override void Strike(BoardCell target)
    {
        if (target.IsPoppable)
            target.block!.SetPopByMarble();
        if (IsCarpet)
            target.LayCarpet();
    }
}
