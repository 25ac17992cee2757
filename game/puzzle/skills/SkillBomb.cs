namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>One blast of two bombs swapped: hits the eight cells around and pushes the blocks behind them away.</summary>
public sealed class SkillBomb(Board board, BoardCell origin, bool iscarpet) : SteppedSkill(board)
{
    private const float Duration = 0.4f;
    private const float Power = 800;

    protected override IEnumerable<float> Run()
    {
        var blast = new Blast(Board, origin);
        origin.tile?.PlayGlow();
        if (iscarpet)
            origin.LayCarpet();
        foreach ((int Column, int Row) way in Ring(1))
        {
            if (blast.At(way) is { } cell)
                blast.Hit(cell, block => block.SetPopByBomb(iscarpet), iscarpet);
        }

        foreach ((int Column, int Row) way in Ring(2))
            blast.At(way)?.block?.SetKnockBack(new Vector2(way.Column, way.Row), Power);
        yield return Duration;
        blast.Release();
    }

    /// <summary>The cells so far away, a square of them, column by column.</summary>
    private static IEnumerable<(int Column, int Row)> Ring(int distance)
    {
        for (int column = -distance; column <= distance; column++)
        {
            for (int row = distance; row >= -distance; row--)
            {
                if (Math.Max(Math.Abs(column), Math.Abs(row)) == distance)
                    yield return (column, row);
            }
        }
    }
}
