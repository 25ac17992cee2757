namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>Hits the four cells beside a bonus bomb.</summary>
public sealed class SkillBonusBomb(Board board, BoardCell origin, bool pushes) : SteppedSkill(board)
{
    private const float Duration = 0.4f;

    protected override IEnumerable<float> Run()
    {
        var blast = new Blast(Board, origin);
        bool isCarpet = origin.IsCarpetSourceable;
        origin.tile?.PlayGlow();
        foreach ((int, int) way in ((int, int)[])[(-1, 0), (0, -1), (0, 1), (1, 0)])
        {
            if (blast.At(way) is { } cell)
                blast.Hit(cell, static block => block.SetPopByETC(), isCarpet);
        }

        if (pushes)
            blast.KnockBack();
        yield return Duration;
        blast.Release();
    }
}
