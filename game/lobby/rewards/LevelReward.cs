using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>What a won level has paid: it is the player's already.</summary>
/// <param name="MovesLeft">They are paid already, too.</param>
/// <param name="From">The place in the world that the coins come from.</param>
/// <param name="CanGrow">The player may ask for more coins.</param>
/// <param name="Tickets">Gathered on the board for the limited-time event.</param>
public sealed record LevelReward(int Level, int Coins, int MovesLeft, Vector2 From, bool CanGrow, int Tickets = 0)
{
    /// <summary>The one that lets the coins grow.</summary>
    public RewardAd Ad { get; init; } = RewardAd.Coins;

    /// <summary>The coins grow by an ad or by jewels, not by both, and then the player goes on.</summary>
    public bool GrowsOnce { get; init; }

    /// <summary>An ad follows, unless the player takes more coins.</summary>
    public bool AnnouncesAd { get; init; }
}
