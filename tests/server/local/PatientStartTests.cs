using Gildbrook.Server.Local;

namespace Gildbrook.Server.Tests.Local;

public sealed class PatientStartTests : ServerTest
{
    [Fact]
    public async Task A_server_that_finds_its_disk_full_opens_once_there_is_room()
    {
        int tries = 0;
        Task<GameServer> start = PatientStart.Open(() => ++tries < 3 ? throw new IOException("No space left on device") : Server, new HurriedClock(), Log.Add);

        Assert.Same(Server, await start);
        Assert.Equal((3, 1), (tries, Log.Count));
    }

    [Fact]
    public async Task Other_faults_are_for_good() =>
        await Assert.ThrowsAsync<InvalidDataException>(() => PatientStart.Open(static () => throw new InvalidDataException(), new HurriedClock(), Log.Add));

    /// <summary>Every pause is over at once.</summary>
    private sealed class HurriedClock : TimeProvider
    {
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            base.CreateTimer(callback, state, TimeSpan.Zero, period);
    }
}
