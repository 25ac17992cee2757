using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Gildbrook.Desktop.Tests;

/// <summary>
/// Runs tests that open a window, without a screen. The drawing library allows only one window at a time, and all of them on
/// the same thread.
/// </summary>
internal static partial class WindowThread
{
    private static readonly BlockingCollection<Action> _tests = Start();

    public static void Run(Action test)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Windows can only be hidden there.");
        GraphicsDriver.Require();
        var end = new TaskCompletionSource();
        _tests.Add(() =>
        {
            try
            {
                test();
                end.SetResult();
            }
            catch (Exception exception)
            {
                end.SetException(exception);
            }
        });
        end.Task.GetAwaiter().GetResult();
    }

    private static BlockingCollection<Action> Start()
    {
        var tests = new BlockingCollection<Action>();
        var thread = new Thread(() =>
        {
            SetEnvironment("SDL_VIDEODRIVER", "offscreen", 1);
            SetEnvironment("ALSOFT_DRIVERS", "null", 1);
            SetEnvironment("LP_NUM_THREADS", "0", 1);
            foreach (Action test in tests.GetConsumingEnumerable())
                test();
        });
        thread.IsBackground = true;
        thread.Start();
        return tests;
    }

    /// <summary>Sets the variable for native code too, which the runtime's own method does not.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);
}
