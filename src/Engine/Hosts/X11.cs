using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>What a window of X11 needs and SDL does not do.</summary>
internal static unsafe partial class X11
{
    private const int ClientMessage = 33;
    private const nint ToDesktop = 1 << 19 | 1 << 20;
    private const int FromTaskbar = 2;

    private static nint connection;

    /// <summary>How much room all displays take together; none on other systems. SDL does not hear of each that grows or is switched off.</summary>
    public static (uint Width, uint Height)? Room
    {
        get
        {
            if (SDL_GetCurrentVideoDriver() != "x11") return null;

            // SDL's own can be had only from a window.
            if (connection == 0) connection = XOpenDisplay(0);
            nint root;
            int x, y;
            uint width, height, border, depth;
            return connection != 0 && XGetGeometry(connection, XDefaultRootWindow(connection), &root, &x, &y, &width, &height, &border, &depth) != 0 ? (width, height) : null;
        }
    }

    /// <summary>
    /// Lets the program outlive what the display refuses. SDL asks for the frame around the window, which a desktop that restarts,
    /// or takes the window away, may just have removed: the library would end the program for it.
    /// </summary>
    public static void OutliveErrors() => XSetErrorHandler(&GoOn);

    /// <summary>
    /// Brings a window to the front, as a click on its button in the taskbar does. SDL asks in the name of the player's last click in
    /// the game: many desktops refuse, for they have clicked elsewhere since. And from another workspace, it would wait until the
    /// player comes back to the window's own.
    /// </summary>
    /// <returns>Whether it is a window of X11, in the care of somebody who hears that.</returns>
    public static bool TryRaise(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0 || !IsCaredFor(display)) return false;

        var message = new Message
        {
            Type = ClientMessage,
            Window = (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0),
            Name = XInternAtom(display, "_NET_ACTIVE_WINDOW", 0),
            BitsOfValue = 32,
            Sender = FromTaskbar,
            // The display counts the same milliseconds. Without them, GNOME would not go to the workspace of the window.
            Time = (nint)(uint)Environment.TickCount64,
        };
        _ = XSendEvent(display, XDefaultRootWindow(display), 0, ToDesktop, &message);
        _ = XFlush(display);
        return true;
    }

    // Whoever hears the message names a window of theirs, which names itself. One that has gone leaves its name behind.
    private static bool IsCaredFor(nint display)
    {
        var name = XInternAtom(display, "_NET_SUPPORTING_WM_CHECK", 0);
        var theirs = Read(display, XDefaultRootWindow(display), name);
        return theirs != 0 && Read(display, theirs, name) == theirs;
    }

    private static nint Read(nint display, nint window, nint name)
    {
        nint type, count, rest;
        int bits;
        nint* values = null;
        if (XGetWindowProperty(display, window, name, 0, 1, 0, 0, &type, &bits, &count, &rest, &values) != 0 || values is null) return 0;

        var value = count == 1 && bits == 32 ? *values : 0;
        _ = XFree(values);
        return value;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int GoOn(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetGeometry(nint display, nint window, nint* root, int* x, int* y, uint* width, uint* height, uint* border, uint* depth);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowProperty(nint display, nint window, nint name, nint from, nint most, int deletes, nint wanted,
        nint* type, int* bits, nint* count, nint* rest, nint** values);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(void* values);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XSendEvent(nint display, nint window, int propagates, nint events, Message* message);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    /// <summary>XClientMessageEvent, as large as the largest event.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    private struct Message
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display, Window, Name;
        public int BitsOfValue;
        public nint Sender, Time;
    }
}
