namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>One explosion of two combined bombs. It hits the eight cells around it and pushes the blocks behind them.</summary>
public sealed class SkillBomb(Board board, BoardCell origin, bool iscarpet) : SteppedSkill(board)
{
    private const float Duration = 0.4f;

    protected override IEnumerable<float> Run()
    {
        var blast = new Blast(Board, origin);
        origin.tile?.PlayGlow();
        if (iscarpet)
            origin.LayCarpet();
        foreach ((int Column, int Row) way in Blast.Ring(1))
        {
            if (blast.At(way) is { } cell)
                blast.Hit(cell, block => block.SetPopByBomb(iscarpet), iscarpet);
        }

        blast.KnockBack();
        yield return Duration;
        blast.Release();
    }
}
