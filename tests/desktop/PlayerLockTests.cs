using Gildbrook.Content;
using Gildbrook.Contract.Assets;

namespace Gildbrook.Desktop.Tests;

public sealed class PlayerLockTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gildbrook-").FullName;

    [Fact]
    public async Task The_game_opens_although_a_virus_scanner_reads_the_lock_for_a_moment()
    {
        RunOptions options = RunOptions.Read(["--data-dir", _folder]);
        AssetFolder assets = AssetFolder.Open(ContentFolder.Path);
        var scanner = new FileStream(Path.Combine(_folder, "open.lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);

        Task<FileStream?> opening = Task.Run(() => PlayerLock.Take(options, assets, out _), TestContext.Current.CancellationToken);
        await Task.Delay(200, TestContext.Current.CancellationToken);
        await scanner.DisposeAsync();

        using FileStream? held = await opening;
        Assert.NotNull(held);
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
