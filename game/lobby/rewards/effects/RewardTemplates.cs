using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Lobby.Rewards.Effects;

/// <summary>Templates for the effects of <see cref="CommonEffectManager"/>.</summary>
internal static class RewardTemplates
{
    private const float StarSize = 84;
    private const float GainSize = 112;
    private const float LargeCoinSize = 190;

    public static readonly Template CollectThrow = new(
        "CommonCollectThrowEffect", static () =>
            new RewardFlight("icon_star", size: StarSize, trail: RewardLooks.CollectTrail) { Spins = false });
    public static readonly Template CoinSpin = new("CommonCoinSpinEffect", static () => new RewardFlight("icon_coin"));
    public static readonly Template GetAsset = new("CommonGetAssetEffect", static () => new RewardFlight("") { Spins = false });
    public static readonly Template Get = new(
        "CommonGetEffect", static () => new RewardFlight("", size: GainSize, trail: RewardLooks.GainTrail) { Spins = false });
    public static readonly Template GetCoin = new("CommonGetCoinEffect", static () => new RewardFlight("icon_coin", size: LargeCoinSize));
    public static readonly Template Appear = MakeBurst("CommonAppearEffect", RewardLooks.Appear);
    public static readonly Template PropInstall = MakeBurst("CommonPropInstallEffect", RewardLooks.PropInstall);
    public static readonly Template PropInitial = MakeBurst("CommonPropInitialEffect", RewardLooks.PropInitial);
    public static readonly Template PropChange = MakeBurst("CommonPropChangeEffect", RewardLooks.PropChange);
    public static readonly Template Presentation = MakeBurst("Presentation", RewardLooks.Presentation);
    public static readonly Template Sparkle = MakeBurst("CommonFullScreenSparkleEffect", RewardLooks.FullScreenSparkle);

    /// <summary>One template for each rocket.</summary>
    public static readonly Template[] Firework =
    [
        .. Enumerable.Range(0, 3).Select(static number => MakeBurst("eff_firework_style", RewardLooks.Rocket(number))),
    ];

    /// <summary>Number of copies that usually play at the same time. A pool grows when more are needed.</summary>
    private static readonly (Template Effect, int Copies)[] _pools =
    [
        (CollectThrow, 2), (Appear, 3), (CoinSpin, 10), (PropInstall, 2), (PropInitial, 2), (PropChange, 2), (GetAsset, 1),
        (Presentation, 1), (Get, 1), (GetCoin, 1),
    ];

    public static void CreatePools()
    {
        foreach ((Template effect, int copies) in _pools)
            effect.CreatePool(copies);
    }

    private static Template MakeBurst(string name, ParticleDesign[] layers) => new(name, () =>
    {
        SceneObject burst = Bursts.MakeLayers(name, layers);
        burst.Add(new UIParticlePlayer());
        return burst;
    });
}
