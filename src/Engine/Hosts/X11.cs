using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Orvane.Engine;

/// <summary>What a window of X11 needs and SDL does not do.</summary>
internal static unsafe partial class X11
{
    /// <summary>
    /// Lets the program outlive what the display refuses. SDL asks for the frame around the window, which a desktop that restarts,
    /// or takes the window away, may just have removed: the library would end the program for it.
    /// </summary>
    public static void OutliveErrors() => XSetErrorHandler(&GoOn);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int GoOn(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
