namespace Gildbrook.Game.Ingame.Win;

/// <summary>A board at rest when its level is won, for either kind of board. Places and sizes are in the board's own space.</summary>
/// <param name="Ground">An empty object over the tiles and below the pieces. It is destroyed at the end.</param>
/// <param name="Front">An empty object over the pieces and the frame. It is destroyed at the end.</param>
/// <param name="CellSize">The width of a cell.</param>
/// <param name="Cells">The column and row of each cell with a tile.</param>
/// <param name="FirstCell">The middle of the cell in column 0 and row 0.</param>
/// <param name="Pieces">What stands on the board. Their parent is the board's space.</param>
public sealed record WonBoard(
    SceneObject Ground, SceneObject Front, float CellSize, IReadOnlyCollection<(int Column, int Row)> Cells, Vector2 FirstCell, IReadOnlyList<SceneObject> Pieces)
{
    /// <summary>How much nearer a piece comes as it hops, so that it is drawn before the frame.</summary>
    public float Lift { get; init; }

    public Vector2 PlaceOf((int Column, int Row) cell) => FirstCell + (new Vector2(cell.Column, cell.Row) * CellSize);
}
