using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Ingame.Tutorial;

/// <summary>
/// One page: its text and a little board, drawn with letters, on which a move is played again and again. The hand
/// drags from one cell to another, or clicks where it is when both are the same; a full truck drives there by itself, also off
/// the board. Cells count from the upper left.
/// </summary>
/// <param name="Rows">Empty for a page that shows panels from beside the board.</param>
/// <param name="After">The board after the move: a blank where a piece has popped, a new letter where one was made.</param>
public sealed record TutorialPage(string Term, string Rows = "", (int Column, int Row) From = default, (int Column, int Row) To = default, string After = "")
{
    /// <summary>The tool that the page hands over; without one a page without a board is about goals and moves.</summary>
    public Enum_ItemIID? Tool { get; init; }
}
