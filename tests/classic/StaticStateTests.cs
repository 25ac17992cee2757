namespace Gildbrook.Classic.Tests;

public sealed class StaticStateTests
{
    [Fact]
    public void Whatever_changes_belongs_to_an_app() => Assert.Empty(StaticState.Find(typeof(GameManager).Assembly));
}
