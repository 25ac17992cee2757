namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>Pops the four cells beside a boomerang and starts its plane.</summary>
public sealed class SkillNormalPlane(Board board, BoardCell origin, bool iscarpet = false) : GameSkillBase(board)
{
    private readonly bool _isCarpet = iscarpet || origin.PassesCarpetOn;

    /// <summary>Position in a formation, see <see cref="PlaneFlight.Wing"/>.</summary>
    public int Wing { get; init; }

    public override void Ignite()
    {
        if (_isCarpet)
            origin.LayCarpet();
        foreach (BoardCell near in origin.listNearBoardCell)
        {
            near.Reach();
            if (_isCarpet)
                near.LayCarpet();
            if (near.IsPoppable)
                near.block!.SetPopBySkill();
        }

        GameSkillManager.Instance.Add(new SkillTwoByTwoProjectile(Board, origin, _isCarpet) { Wing = Wing });
        isDone = true;
    }
}
