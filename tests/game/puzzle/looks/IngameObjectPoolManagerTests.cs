using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Tweens;
using Gildbrook.Game.Puzzle.Looks;

namespace Gildbrook.Game.Tests.Puzzle.Looks;

public sealed class IngameObjectPoolManagerTests
{
    [Fact]
    public void A_copy_serves_its_new_user_undisturbed_by_the_last_one()
    {
        using var app = new App();
        IngameObjectPoolManager pool = IngameObjectPoolManager.Instance;
        PoolItemContainer first = pool.GetItem("WILD_SKEL");
        first.Skin.TweenScale(0, 1);
        app.Advance(0.5);
        first.Release();

        PoolItemContainer second = pool.GetItem("WILD_SKEL");
        Assert.Same(first.Skin, second.Skin);
        SceneObject.Spawn("Board").Add(second.Skin);
        first.Release();
        app.Advance(0.5);

        Assert.True(second.Skin.IsActive);
        Assert.Equal(1, second.Skin.LocalScale.X);
        Assert.NotSame(second.Skin, pool.GetItem("WILD_SKEL").Skin);
    }
}
