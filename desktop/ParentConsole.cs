using System.Runtime.InteropServices;

namespace Gildbrook.Desktop;

internal static partial class ParentConsole
{
    /// <summary>
    /// Lets a published game print to the console it was started from. On Windows it has no console of its own.
    /// </summary>
    public static void Attach()
    {
        const uint parent = uint.MaxValue;
        if (OperatingSystem.IsWindows())
            AttachConsole(parent);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
