using System.Runtime.InteropServices;

namespace Gildbrook.Desktop.Drawing;

/// <summary>Frees memory of textures. With software drawing they are part of the program's own memory.</summary>
public static unsafe class TextureMemory
{
    /// <summary>
    /// Returns the memory of released textures and decompressed pages to the system. The C library of Linux and the
    /// runtime would otherwise keep it: about 100 MB more after a few rooms. Takes a few milliseconds.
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
