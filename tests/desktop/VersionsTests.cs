using Gildbrook.Content;
using Gildbrook.Contract.Content;

namespace Gildbrook.Desktop.Tests;

public sealed class VersionsTests
{
    /// <summary>With the current version, the server would give players other contents than the game shows them.</summary>
    [Fact]
    public void Former_contents_of_products_belong_to_former_versions()
    {
        string version = Versions.Current.Replace(".", "", StringComparison.Ordinal);
        Assert.DoesNotContain(
            GameContent.Open(ContentFolder.ServedPath).Tables.fixedGrants,
            grant => grant.@for.EndsWith($" {version}", StringComparison.Ordinal));
    }
}
