using System.Runtime.InteropServices;

namespace Gildbrook.Desktop;

internal static partial class ParentConsole
{
    /// <summary>A published game opens no console on Windows. Started from one it still answers there.</summary>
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
