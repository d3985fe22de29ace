using System.Runtime.InteropServices;
using Orvane.Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>
/// What the window shows where it has just grown, until the next picture is there. X11 would leave whatever lay on the desktop;
/// other systems wait for the picture.
/// </summary>
internal sealed unsafe class WindowGround
{
    private const nuint BackgroundPixel = 1 << 1;
    private const nuint BitGravity = 1 << 4;
    private const int NorthWest = 1;

    private readonly delegate* unmanaged<nint, nuint, nuint, Attributes*, int> change;
    private readonly nint display;
    private readonly nuint id;
    private uint? shown;

    public WindowGround(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        id = (nuint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        if (display != 0 && NativeLibrary.TryLoad("libX11.so.6", out var library) && NativeLibrary.TryGetExport(library, "XChangeWindowAttributes", out var found))
            change = (delegate* unmanaged<nint, nuint, nuint, Attributes*, int>)found;
    }

    public void Show(Rgba colour)
    {
        if (change is null) return;

        var pixel = 0xFF000000 | (uint)(colour.R << 16 | colour.G << 8 | colour.B);
        if (pixel == shown) return;

        shown = pixel;
        // The last picture keeps its place, or it would vanish behind the ground.
        var attributes = new Attributes { BackgroundPixel = pixel, BitGravity = NorthWest };
        change(display, id, BackgroundPixel | BitGravity, &attributes);
    }

    /// <summary>XSetWindowAttributes, as the library wants all of it.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Attributes
    {
        public nuint BackgroundPicture, BackgroundPixel, BorderPicture, BorderPixel;
        public int BitGravity, WindowGravity, BackingStore;
        public nuint BackingPlanes, BackingPixel;
        public int SavesUnder;
        public nint Events, HeldEvents;
        public int OverridesRedirect;
        public nuint Colours, Pointer;
    }
}
