using Gildbrook.Contract.Player;
using Gildbrook.Engine;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data.Notices;

namespace Gildbrook.Game.Tests.Data.Notices;

public sealed class PalisandePushMessagesTests
{
    /// <summary>A virus scanner may still read the new file when the player returns.</summary>
    [Fact]
    public void Notices_are_taken_back_while_another_program_reads_their_file()
    {
        using var app = new App(new AppOptions { DataFiles = new HeldFiles(new MemoryFiles()) { IsHeld = false, IsPinned = true } });
        PalisandePushMessages.SetAllNotifications(new LifeInfo { remainTime = -1 });
        Assert.NotNull(PalisandePushMessages.TakeDue());
        PalisandePushMessages.SetAllNotifications(new LifeInfo { remainTime = -1 });

        PalisandePushMessages.ClearAllNotifications();
        Assert.Null(PalisandePushMessages.TakeDue());
    }
}
