using System.Runtime.InteropServices;

namespace Orvane.Engine;

/// <summary>The memory of the C library, from which the drawing driver and Skia take theirs.</summary>
internal static unsafe class NativeHeap
{
    private const int SmallestMapping = -3; // M_MMAP_THRESHOLD
    private const int Megabyte = 1 << 20;

    /// <summary>
    /// Lets large blocks go back to the system as soon as they are freed. By itself glibc begins to keep them after the first
    /// one: 400 MB after twenty opened jigsaws.
    /// </summary>
    public static void GiveBackLargeBlocks()
    {
        // Other C libraries have no such setting, and no need of it.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out var mallopt))
            ((delegate* unmanaged<int, int, int>)mallopt)(SmallestMapping, Megabyte);
    }
}
