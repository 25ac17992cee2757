namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>
/// Shown at the start of a level in which blocks don't simply fall down. Arrows move from the spawners along the path
/// of the blocks.
/// </summary>
public sealed class SkillShowGravity(Board board) : SteppedSkill(board)
{
    private const float WaveInterval = 0.05f;
    private const float ShownTime = 1;
    private const float NudgePower = 400;

    private readonly List<PoolItemContainer> _arrows = [];
    private readonly HashSet<BoardCell> _shown = [];

    public override void Destroy()
    {
        foreach (PoolItemContainer arrow in _arrows)
            arrow.Release();
        _arrows.Clear();
    }

    protected override IEnumerable<float> Run()
    {
        if (!Board.isReverseGravity)
            yield break;

        GameSoundManager.PlaySFX(E_SoundType.SHOW_GRAVITY);
        List<BoardCell> straight = [.. Board.Cells.Where(static cell => cell.isGenerator)];
        List<BoardCell> diagonal = [];
        for (int depth = 0; straight.Count + diagonal.Count > 0; depth++)
        {
            yield return WaveInterval;
            List<BoardCell> reached = [.. straight.Where(cell => cell.dropToRouteVertices.maxtopdepthfromgenerator <= depth)
                .Concat(diagonal.Where(static cell => !cell.dropToRouteVertices.isblockpopulatablelinearly))
                .Where(_shown.Add)];
            foreach (BoardCell cell in reached)
                Show(cell);
            straight = [.. reached.Select(static cell => cell.dropToRouteVertices.topPrioirtyRouteVertex).OfType<BoardCell>()];
            diagonal = [.. reached.SelectMany(static cell => cell.dropToRouteVertices.secondaryPriorityRouteVertices)];
        }

        yield return WaveInterval;
        yield return ShownTime;
    }

    private void Show(BoardCell cell)
    {
        PoolItemContainer arrow = GameEffectManager.Take("GRAVITY", cell.displayX, cell.displayY);
        arrow.Figure!.Play("GRAVITY_" + cell.dropDirection.ClipWord());
        _arrows.Add(arrow);
        (int column, int row) = cell.dropDirection.Step();
        if (cell.block is { IsDroppable: true } block)
            block.SetKnockBack(new Vector2(-column, -row), NudgePower);
    }
}
