using System.Runtime.InteropServices;

namespace Orvane.Engine;

/// <summary>The memory of the C library, from which the drawing driver and Skia take theirs.</summary>
internal static unsafe class NativeHeap
{
    private const int SmallestMapping = -3; // M_MMAP_THRESHOLD
    private const int GreatestReserve = -1; // M_TRIM_THRESHOLD
    private const int Megabyte = 1 << 20;

    /// <summary>
    /// Lets large blocks go back to the system as soon as they are freed. By itself glibc begins to keep them after the first
    /// one: 400 MB after twenty opened jigsaws. Of the small ones it keeps enough for the next frame. Otherwise a driver without a
    /// graphics card, which takes and frees some megabytes for each, would ask the system for them hundreds of times a frame.
    /// </summary>
    public static void GiveBackLargeBlocks()
    {
        var mallopt = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (mallopt is null) return;

        mallopt(SmallestMapping, Megabyte);
        mallopt(GreatestReserve, 16 * Megabyte);
    }

    /// <summary>Hands the free pages between the blocks in use back to the system.</summary>
    public static void GiveBackFreeBlocks()
    {
        if (Find("malloc_trim") is not 0 and var trim) ((delegate* unmanaged<nint, int>)trim)(0);
    }

    // Other C libraries have no such functions, and no need of them.
    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out var address) ? address : 0;
}
