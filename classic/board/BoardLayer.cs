namespace Gildbrook.Classic.Board;

/// <summary>What lies over what, from back to front. A piece has an order within its layer; popups lie above all of them.</summary>
public enum BoardLayer
{
    Room = -900,
    Tile = -800,

    /// <summary>Dims the cells that a tool can't hit.</summary>
    ItemCover = -700,
    Block = -600,
    Effect2 = -500,
    Display = -400,

    /// <summary>What flies to the goals.</summary>
    Effect4 = -300,

    /// <summary>Dims all but the cells that the tutorial shows.</summary>
    TutorialVeil = -250,
    TutorialCells = -200,
    TutorialGuide = -150,
}
