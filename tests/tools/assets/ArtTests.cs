namespace Gildbrook.Tools.Tests.Assets;

public sealed class ArtTests
{
    /// <summary>The next stage of a piece is often begun as a copy of the last one.</summary>
    [Fact]
    public void No_drawing_is_a_copy_of_another()
    {
        string art = Path.Combine(AppContext.BaseDirectory, "../../../../../assets/art");
        Assert.Empty(Directory.GetFiles(art, "*.svg", SearchOption.AllDirectories)
            .GroupBy(File.ReadAllText, Path.GetFileName)
            .Where(static copies => copies.Count() > 1)
            .Select(static copies => string.Join(" = ", copies)));
    }
}
