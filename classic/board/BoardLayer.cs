namespace Gildbrook.Classic.Board;

/// <summary>
/// The layers of the board from back to front. Pieces also have an order within their layer. Popups are above all
/// layers.
/// </summary>
public enum BoardLayer
{
    Room = -900,
    Tile = -800,

    /// <summary>Darkens the cells that a tool can't hit.</summary>
    ItemCover = -700,
    Block = -600,
    Effect2 = -500,
    Display = -400,

    /// <summary>Pieces that fly to the goals.</summary>
    Effect4 = -300,

    /// <summary>Darkens all cells except those shown by the tutorial.</summary>
    TutorialVeil = -250,
    TutorialCells = -200,
    TutorialGuide = -150,
}
