using Gildbrook.Engine;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Tests;

public sealed class StaticStateTests
{
    [Fact]
    public void Whatever_changes_belongs_to_an_app() =>
        Assert.Empty(StaticState.Find(typeof(App).Assembly, typeof(SceneController).Assembly));
}
