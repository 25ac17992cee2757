using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Ingame.Tutorial;

/// <summary>
/// A tutorial page with a text and a small board, on which a move is repeated. The board is written with letters, and
/// cells count from the upper left. The hand drags from one cell to another, or clicks when both are the same. A
/// charged truck drives by itself, even off the board.
/// </summary>
/// <param name="Rows">Empty for a page that shows panels instead of a board.</param>
/// <param name="After">The board after the move, with a blank for a popped piece and a new letter for a created one.</param>
public sealed record TutorialPage(
    string Term,
    string Rows = "",
    (int Column, int Row) From = default,
    (int Column, int Row) To = default,
    string After = "")
{
    /// <summary>The tool explained on the page. A page with neither a board nor a tool is about goals and moves.</summary>
    public Enum_ItemIID? Tool { get; init; }
}
