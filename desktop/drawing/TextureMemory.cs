using System.Runtime.InteropServices;

namespace Gildbrook.Desktop.Drawing;

/// <summary>Textures lie in the program's own memory where the processor draws.</summary>
public static unsafe class TextureMemory
{
    /// <summary>
    /// Gives back what released textures and unpacked pages took. The C library of Linux and the runtime would keep it for
    /// later: some 100 MB more after a few rooms. Takes a few milliseconds.
    /// </summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libc.so.6", out IntPtr library)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out IntPtr trim))
        {
            ((delegate* unmanaged[Cdecl]<nuint, int>)trim)(0);
        }
    }
}
