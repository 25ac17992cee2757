using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>Displays the coins of the finale in place of the goals.</summary>
public sealed class RewardPanel : Box
{
    private readonly Label _count = Theme.Counter("");

    /// <param name="onLanded">Called for each coin.</param>
    public RewardPanel((float X, float Y) at, Action onLanded)
        : base("Reward", at, isShown: false)
    {
        Coin = new Box("Coin", at: (0, 34), size: (120, 120)) { new Image("icon_coin") { TakesPointer = false } };
        Add(new SidePanel("Panel", LocalizationText.Show("Ingame_Coins"), (0, 0), (282, 317))
        {
            new Box("Well", at: (0, -8), size: (200, 200)) { new Image("panel_well") { TakesPointer = false } },
            Coin,
            new Box("Count", at: (0, -66), size: (190, 70)) { _count },
        });
        Add(new Counter(this, onLanded));
    }

    /// <summary>Destination of the coins.</summary>
    public Box Coin { get; }

    private sealed class Counter(RewardPanel panel, Action onLanded) : Component
    {
        private readonly GameState _state = GameState.Instance;

        protected override void OnEnabled()
        {
            _state.REWARDCOIN_CHANGED += RewardChanged;
            panel._count.Text = $"{_state.CurrentRewardCoin}";
        }

        protected override void OnDisabled() => _state.REWARDCOIN_CHANGED -= RewardChanged;

        private void RewardChanged()
        {
            panel._count.Text = $"{_state.CurrentRewardCoin}";
            panel.Coin.Bump(0.2f, 0.25f);
            App.Sound.Play(SoundNames.SFX_FINALE_GET_COIN);
            onLanded();
        }
    }
}
