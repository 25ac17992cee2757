using Gildbrook.Engine.Chance;

namespace Gildbrook.Game.Puzzle.Play;

/// <summary>A level played by code, on whichever board.</summary>
public interface ILevelPlay
{
    bool HasEnded { get; }

    bool IsWon { get; }

    int MovesLeft { get; }

    /// <summary>Runs until the player may act or the level has ended; answers the seconds that took, or null when the limit passed.</summary>
    float? Settle(float limit = 30);

    /// <summary>Makes one move by chance, with a liking for goals and specials. False when there is none.</summary>
    bool PlayMove(RandomStream chance);

    /// <summary>What is wrong with a board at rest; null when all is well.</summary>
    string? FindFault();

    /// <summary>What keeps the board from coming to rest.</summary>
    string DescribeHolders();
}
