namespace Gildbrook.Game.Previews;

/// <summary>Makes one special block after another by a swap: the line blocks, the bomb, the rainbow and the boomerang.</summary>
internal sealed class MatchShow : Component
{
    private const float Pause = 0.7f;

    /// <summary>Positions of the red blocks, relative to the cell into which the block above it is swapped.</summary>
    private static readonly (int Column, int Row)[][] _shapes =
    [
        [(-2, 0), (-1, 0), (1, 0)],
        [(0, -3), (0, -2), (0, -1)],
        [(-2, 0), (-1, 0), (0, -1), (0, -2)],
        [(-2, 0), (-1, 0), (1, 0), (2, 0)],
        [(-1, 0), (-1, -1), (0, -1)],
    ];

    protected override void OnStarted() => StartRoutine(PlayAll());

    private static IEnumerator<Wait> PlayAll()
    {
        for (int round = 0; ; round++)
        {
            yield return Wait.Until(SkillShow.IsTurn);
            GameEngine engine = SkillShow.FindTurn()!;
            foreach (BoardCell cell in engine.Board!.Cells.Where(static cell => cell.isUsing))
                Paint(cell, 2 + ((cell.Col + (2 * cell.Row)) % 4));
            foreach ((int column, int row) in _shapes[round % _shapes.Length])
                Paint(SkillShow.Cell(engine, column, row), 1);
            Paint(SkillShow.Cell(engine, 0, 1), 1);
            yield return Wait.Seconds(Pause);

            engine.Swap(SkillShow.Cell(engine, 0, 1), SkillShow.Cell(engine, 0, 0));
        }
    }

    internal static void Paint(BoardCell cell, int color) =>
        cell.Replace(GameBoardManager.Instance.AllocBlock(E_Blocktype.NORMAL, new GameBoardObjectParameter { C = color })!);
}
