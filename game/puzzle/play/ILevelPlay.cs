using Gildbrook.Engine.Chance;

namespace Gildbrook.Game.Puzzle.Play;

/// <summary>A level that is played by code, on either board.</summary>
public interface ILevelPlay
{
    bool HasEnded { get; }

    bool IsWon { get; }

    int MovesLeft { get; }

    /// <summary>
    /// Runs until the player can act or the level has ended. Returns the seconds this took, or null when the limit was
    /// exceeded.
    /// </summary>
    float? Settle(float limit = 30);

    /// <summary>Makes a random move, preferring goals and specials. Returns false when there is none.</summary>
    bool PlayMove(RandomStream chance);

    /// <summary>Checks a board at rest. Returns a description of a fault, or null.</summary>
    string? FindFault();

    /// <summary>Describes the objects that keep the board from coming to rest.</summary>
    string DescribeHolders();
}
