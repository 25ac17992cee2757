using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>The reward for a won level. It has already been added to the player's balances.</summary>
/// <param name="MovesLeft">Number of leftover moves. Their coins are already included.</param>
/// <param name="From">Start of the flying coins, in the world.</param>
/// <param name="CanGrow">Whether the player can get additional coins.</param>
/// <param name="Tickets">Tickets collected on the board for the limited-time event.</param>
public sealed record LevelReward(int Level, int Coins, int MovesLeft, Vector2 From, bool CanGrow, int Tickets = 0)
{
    /// <summary>The ad that earns additional coins.</summary>
    public RewardAd Ad { get; init; } = RewardAd.Coins;

    /// <summary>
    /// Whether the player can get additional coins only once, by an ad or with jewels, and then leaves the screen.
    /// </summary>
    public bool GrowsOnce { get; init; }

    /// <summary>Whether an ad follows, unless the player takes additional coins.</summary>
    public bool AnnouncesAd { get; init; }

    /// <summary>Called while the leftover moves become coins, with the number of moves that are still left.</summary>
    public Action<int>? OnMovesCounted { get; init; }
}
