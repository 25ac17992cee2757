using System.Numerics;
using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Tests.Framework.Pooling;

public sealed class ObjectPoolTests : IDisposable
{
    private readonly App _app = new();
    private readonly Template _coin = new("Coin", static () => new SceneObject("") { new Coin() });

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_recycled_copy_comes_back_where_it_is_wanted()
    {
        _coin.CreatePool(1);
        SceneObject parent = SceneObject.Spawn("Parent");
        Coin first = _coin.Spawn<Coin>(parent, new Vector3(1, 2, 3));
        Coin second = _coin.Spawn<Coin>();
        Assert.NotSame(first, second);
        Assert.Equal((parent, new Vector3(1, 2, 3)), (first.Object.Parent, first.PlaceWhenShown));

        first.Object.Recycle();
        Assert.False(first.Object.IsActive);
        Assert.Same(first, _coin.Spawn<Coin>());
        Assert.Equal((null, Vector3.Zero), (first.Object.Parent, first.PlaceWhenShown));

        first.Object.Recycle();
        second.Object.Recycle();
        first.Object.DestroyNow();
        Assert.Same(second, _coin.Spawn<Coin>());
    }

    [Fact]
    public void Returning_an_object_from_outside_the_pool_destroys_it()
    {
        SceneObject loose = _coin.Spawn();
        loose.Recycle();
        Assert.True(loose.IsMissing());
        _coin.CreatePool();
        SceneObject twice = _coin.Spawn();
        twice.Recycle();
        twice.Recycle();
        Assert.NotSame(twice, _coin.Spawn());
    }

    private sealed class Coin : Component
    {
        public Vector3 PlaceWhenShown { get; private set; }

        protected override void OnEnabled() => PlaceWhenShown = Object.LocalPosition;
    }
}
