using Gildbrook.Game.Framework.Previews;
using Gildbrook.Game.Lobby.Rewards.Effects;

namespace Gildbrook.Game.Previews;

/// <summary>What is seen when something is won.</summary>
internal static class RewardPreviews
{
    /// <summary>Of the way in a cell, from left to right.</summary>
    private static readonly Vector2 _start = new(-110, 70);
    private static readonly Vector2 _end = new(110, 70);

    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        new("reward-effects", static () => App.Current.Scenes.Add(new Canvas { MakeWall() })),
        new("reward-firework", static () =>
        {
            Canvas canvas = App.Current.Scenes.Add(new Canvas { new Box("Picture", anchor: Anchor.Fill) { new Image("title_bg") { Tint = Color.Hex("#6A5A9A") } } });
            Celebrate(canvas);
        }),
    ];

    private static CommonEffectManager Effects => CommonEffectManager.Instance;

    private static EffectWall MakeWall() => new(columns: 5, height: 500, roundSeconds: 2.6f,
    [
        new("Spinning coin", static (place, _) => Effects.AddSpinCoinThrow(place.ToWorld(_start), place.ToWorld(_end), 0.5f)),
        new("Coin from the slide", static (place, _) => Effects.AddSpinCoinThrowFromSlide(place.ToWorld(_start), place.ToWorld(_end), 0.3f)),
        new("Coin in the lobby", static (place, _) => Effects.AddLobbySpinCoinThrow(place.ToWorld(_start), place.ToWorld(_end), 0.5f)),
        new("Collected", static (place, _) => Effects.AddCollectThrow(place.ToWorld(_start), place.ToWorld(_end))),
        new("Presented, then counted", static (place, round) => Effects.AddGetAssetEffect((AssetEffectType)(1 + (round % 7)), place.ToWorld(Vector2.Zero), place.ToWorld(_end))),
        new("Gained in the lobby", static (place, round) => Effects.AddGetEffectInLobby((CommonGetEffect.E_AssetEffectType)(round % 8), place.ToWorld(_start), place.ToWorld(_end))),
        new("Appears", static (place, _) => Effects.AddObjectAppear(place.ToWorld(Vector2.Zero))),
        new("Furniture set down", static (place, round) => Effects.AddPropInstallEffect(place.ToWorld(Vector2.Zero), 3 - (round % 3))),
        new("Furniture changed", static (place, round) => Effects.AddPropChangeEffect(place.ToWorld(Vector2.Zero), 3 - (round % 3))),
        new("Empty place", static (place, round) => Effects.AddPropInitialEffect(place.ToWorld(Vector2.Zero), 3 - (round % 3))),
    ]);

    /// <summary>A coin is won, a firework follows, and the whole screen sparkles when it has burnt out.</summary>
    private static void Celebrate(SceneObject stage)
    {
        Effects.AddGetCoinEffect(() => Effects.ShowFirework(stage.ToWorld(Vector2.Zero), Effects.ShowFullScreenSparkle));
        stage.TweenNothing(6).OnEnd(() => Celebrate(stage));
    }
}
