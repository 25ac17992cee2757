using System.Numerics;
using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework.Pooling;
using Gildbrook.Game.Lobby.Rewards.Effects;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Lobby.Rewards.Effects;

public sealed class CommonEffectManagerTests : IDisposable
{
    private static readonly Vector2 _from = new(300, 400);
    private static readonly Vector2 _to = new(1500, 900);

    private readonly App _app = new();

    public static TheoryData<string, Action<Action>, double> Throws => new()
    {
        { "coin", static end => Effects.AddSpinCoinThrow(_from, _to, 0.3f, end), 1.1 },
        { "coin from the slide", static end => Effects.AddSpinCoinThrowFromSlide(_from, _to, 0.3f, end), 0.6 },
        { "coin in the lobby", static end => Effects.AddLobbySpinCoinThrow(_from, _to, 0.3f, end), 1.1 },
        { "three moves", static end => Effects.AddGetAssetEffect(AssetEffectType.E_MOVE_3, _from, _to, end), 2.0333 },
        { "jewel", static end => Effects.AddGetAssetEffect(AssetEffectType.E_JEWEL, _from, _to, end), 2.0667 },
        { "nothing that has a picture", static end => Effects.AddGetAssetEffect(AssetEffectType.E_DEFAULT, _from, _to, end), 0 },
        { "life", static end => Effects.AddGetEffectInLobby(CommonGetEffect.E_AssetEffectType.LIFE, _from, _to, end), 1 },
    };

    private static CommonEffectManager Effects => CommonEffectManager.Instance;

    public void Dispose() => _app.Dispose();

    [Theory]
    [MemberData(nameof(Throws))]
    public void What_is_thrown_arrives_once_and_in_its_time(string what, Action<Action> start, double seconds)
    {
        double begin = _app.Clock.Now;
        var ends = new List<double>();
        start(() => ends.Add(_app.Clock.Now - begin));
        _app.Run(6);
        Assert.True(ends.Count == 1 && Math.Abs(ends[0] - seconds) < 0.03, $"{what}: {string.Join(' ', ends)}");
    }

    [Fact]
    public void Coins_come_back_to_their_pool_and_begin_anew_at_full_size()
    {
        ObjectPool pool = ObjectPool.Instance;
        for (int i = 0; i < 11; i++)
            Effects.AddSpinCoinThrowFromSlide(_from, _to, 0.3f);
        int copies = Coins().Count;
        _app.Run(3);
        Assert.Equal((11, 11), (copies, Coins().Count(coin => coin.Parent == pool.Object)));

        Effects.AddSpinCoinThrow(_from, _to, 0.3f);
        SceneObject again = Assert.Single(Coins(), coin => coin.IsActive);
        Assert.Equal((11, Vector3.One), (Coins().Count, again.LocalScale));
    }

    /// <summary>Returns the coins in the pool or on the manager's canvas.</summary>
    private List<SceneObject> Coins() => [.. _app.Scenes.Current.Roots
        .SelectMany(static root => root.Children.Concat(root.Children.SelectMany(static child => child.Children)))
        .Where(static item => item.Name == "CommonCoinSpinEffect")];
}
