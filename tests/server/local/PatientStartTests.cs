using Gildbrook.Server.Local;

namespace Gildbrook.Server.Tests.Local;

public sealed class PatientStartTests : ServerTest
{
    [Fact]
    public async Task A_server_that_finds_its_disk_full_opens_once_there_is_room()
    {
        int tries = 0;
        using var room = new ManualResetEventSlim();
        var start = new PatientStart(Open, new HurriedClock(), Log.Add);
        await Assert.ThrowsAsync<IOException>(() => start.Server);

        room.Set();
        await start.End;
        Assert.Same(Server, await start.Server);
        Assert.Equal((3, 1), (tries, Log.Count));

        GameServer Open()
        {
            if (++tries < 3)
                throw new IOException("No space left on device");
            room.Wait(TestContext.Current.CancellationToken);
            return Server;
        }
    }

    [Fact]
    public async Task Other_faults_are_for_good()
    {
        var start = new PatientStart(static () => throw new InvalidDataException(), new HurriedClock(), Log.Add);
        await start.End;
        await Assert.ThrowsAsync<InvalidDataException>(() => start.Server);
    }

    /// <summary>Every delay ends at once.</summary>
    private sealed class HurriedClock : TimeProvider
    {
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            base.CreateTimer(callback, state, TimeSpan.Zero, period);
    }
}
