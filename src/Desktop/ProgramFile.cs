using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Orvane.Desktop;

/// <summary>The file that the program runs from. Compiled for Linux it has 90 MB, and a start needs nearly all of it.</summary>
internal static partial class ProgramFile
{
    private const int WillNeed = 3;

    /// <summary>Linux reads no more than that ahead at a time, whatever it is asked for.</summary>
    private const int Piece = 128 << 10;

    /// <summary>Has it read in one go, as other systems do by themselves. A hard disk would jump a thousand times for it, and the window come seconds later.</summary>
    public static void ReadAhead()
    {
        if (!OperatingSystem.IsLinux() || Environment.ProcessPath is not { } path) return;

        try
        {
            using var file = File.OpenHandle(path, share: FileShare.ReadWrite);
            var length = RandomAccess.GetLength(file);
            for (long read = 0; read < length; read += Piece) Advise(file, read, Piece, WillNeed);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Whoever may start a program need not be allowed to read it.
        }
    }

    [LibraryImport("libc", EntryPoint = "posix_fadvise")]
    private static partial int Advise(SafeFileHandle file, long offset, long length, int advice);
}
