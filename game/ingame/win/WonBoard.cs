namespace Gildbrook.Game.Ingame.Win;

/// <summary>
/// A board at rest whose level is won. Used for both kinds of boards. Positions and sizes are in the board's own space.
/// </summary>
/// <param name="Ground">An empty object above the tiles and below the pieces. It is destroyed at the end.</param>
/// <param name="Front">An empty object above the pieces and the frame. It is destroyed at the end.</param>
/// <param name="CellSize">Width of a cell.</param>
/// <param name="Cells">Column and row of each cell with a tile.</param>
/// <param name="FirstCell">Middle of the cell in column 0 and row 0.</param>
/// <param name="Pieces">All pieces on the board. Their parent is the board's space.</param>
public sealed record WonBoard(
    SceneObject Ground,
    SceneObject Front,
    float CellSize,
    IReadOnlyCollection<(int Column, int Row)> Cells,
    Vector2 FirstCell,
    IReadOnlyList<SceneObject> Pieces)
{
    /// <summary>Distance by which a hopping piece comes nearer, so that it is drawn above the frame.</summary>
    public float Lift { get; init; }

    public Vector2 PlaceOf((int Column, int Row) cell) => FirstCell + (new Vector2(cell.Column, cell.Row) * CellSize);
}
