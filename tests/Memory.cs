namespace Gildbrook.Tests;

internal static class Memory
{
    /// <summary>
    /// Returns how many bytes an action allocates each time. The least of three runs counts, since the runtime itself may
    /// allocate once, for example when it recompiles a method.
    /// </summary>
    public static long CountAllocated(Action act) => Enumerable.Range(0, 3).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        act();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
