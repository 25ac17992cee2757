using Gildbrook.Contract.Assets;

namespace Gildbrook.Contract.Tests.Assets;

public sealed class AssetFolderTests
{
    /// <summary>Pages are read on other threads, where an exception would end the game.</summary>
    [Fact]
    public void An_unreadable_page_is_replaced_by_a_plain_colour_and_reported_once()
    {
        var folder = new AssetFolder(Path.GetTempPath(), new AssetIndex());
        PageRecord[] pages =
        [
            new() { File = "missing.br" },
            new() { File = "short", Read = static () => new byte[4] },
            new() { File = "broken", Read = static () => throw new InvalidOperationException("unexpected end") },
        ];
        foreach (PageRecord page in pages)
        {
            (page.Width, page.Height) = (2, 1);
            Assert.Equal([255, 0, 255, 255, 255, 0, 255, 255], folder.ReadPixels(page));
            Assert.True(folder.TryTakeDamaged(out (PageRecord Page, Exception Fault) damaged));
            Assert.Same(page, damaged.Page);
            Assert.False(folder.TryTakeDamaged(out _));
        }
    }
}
