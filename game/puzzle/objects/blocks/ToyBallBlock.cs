namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>Rolls off when it is swapped or a line hits it, and pops what it rolls over. Whatever else hits it does nothing.</summary>
public sealed class ToyBallBlock() : SpecialBlockBase(E_Blocktype.TOYBALL, Properties.TOYBALL_BLOCK)
{
    /// <summary>Columns and rows from one cell to the next. By chance where nothing has given the ball a direction.</summary>
    public (int Column, int Row) Way { get => field == default ? PickWay() : field; private set; }

    public void SetRoll((int Column, int Row) way)
    {
        if (GeneralState != E_BlockState.STABLE)
            return;

        Way = way;
        base.SetPop(affectnear: false, byskill: false);
    }

    public override void SetPop(bool affectnear, bool byskill) => layered?.SetPop();

    public override void SetPopByLineRemove(bool iscarpet, DropDirection direction) => SetRoll(direction.Step());

    public override void SetPopByFinale() => SetRoll(PickWay());

    private (int Column, int Row) PickWay()
    {
        BoardCell[] near = [.. boardcell!.listNearBoardCell, .. boardcell.listDiagnalBoardCell];
        return near is [] ? (1, 0) : boardcell.WayTo(near[App.Current.RulesRandom.Next(near.Length)]);
    }
}
