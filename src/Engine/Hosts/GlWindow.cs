using Orvane.Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>A window of the system, or one that nobody sees, with an OpenGL 3.3 context that draws into it.</summary>
internal sealed unsafe class GlWindow : IDisposable
{
    /// <summary>Of the title bar, which lies above the place of a window. Its true height is known only when the window is there.</summary>
    private const int LeastInReach = 16;

    /// <summary>From this height on the smallest words are as large as those of other programs, at the display's usual scale.</summary>
    private const int HeightToRead = 832;

    private readonly bool isUnseen;
    private readonly RestingMemory memory = new();
    private readonly WindowGround ground;
    private SDL_GLContextState* context;
    private DrawnMark? mark;

    public string Title { set => SDL_SetWindowTitle(Handle, value); }

    /// <summary>Finds the displays, which a window needs.</summary>
    /// <exception cref="HostException">There is none.</exception>
    public static void FindDisplays(string title, bool isUnseen)
    {
        // On other systems a hidden window serves as well.
        if (isUnseen && OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        else if (OperatingSystem.IsLinux() && !CanReachWayland) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,kmsdrm");
        // While the player pulls at the window, X11 asks for the next size only when the picture of the last one is there.
        SDL_SetHint(SDL_HINT_VIDEO_X11_ENABLE_XSYNC_EXT, "1");
        // SDL takes every window for a film: the computer would never lock its screen nor sleep, and KDE's desktop lose its effects.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        // Touch and pen are told as such; their stand-ins as mouse moves would count twice.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        SDL_SetHint(SDL_HINT_PEN_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0");
        // Who comes from another program presses the button at once, and not only the window.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // Linux's desktops show the program by this name where they show no title.
        SDL_SetHint(SDL_HINT_APP_ID, title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new HostException(isUnseen
                ? $"Pictures cannot be drawn unseen: {SDL_GetError()}. Install a software drawing driver{FromPackages("libegl1 libgl1-mesa-dri")}."
                : "There is no display to open a window on: start the program from a desktop session, or on a virtual screen with xvfb-run.");
        if (SDL_GetCurrentVideoDriver() == "x11") X11.OutliveErrors();
    }

    /// <param name="last">As it was left; otherwise it takes most of the desktop.</param>
    /// <param name="takesShape">Whether a first window has the shape of the desktop, and not that of the logical screen.</param>
    /// <param name="place">Where the last one stood; otherwise the system chooses, as it does when there is no room for it any more.</param>
    /// <exception cref="HostException">The display cannot draw what the program needs.</exception>
    public GlWindow(string title, KeptWindow? last, bool takesShape, bool isUnseen, (int X, int Y)? place = null)
    {
        this.isUnseen = isUnseen;
        IsOnWayland = SDL_GetCurrentVideoDriver() == "wayland";
        if (IsOnWayland) place = null;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);

        if (!isUnseen) DrawnImage.Density = FinestPicture() > 0.75f ? 2 : 1;
        var (width, height) = last?.Size ?? FitToScreen(takesShape);
        var stand = FitPlace(place, width, height);
        var filled = last is { IsMaximised: true } ? RoomAt(place, width) : null;
        // It may have been left on a larger screen, and its title bar must be within reach.
        if (!isUnseen && stand is null && (filled ?? LargestRoom()) is (> 0, > 0) room)
        {
            var narrower = Math.Max(0, width - room.Width);
            (width, height) = (width - narrower, Math.Min(height, room.Height * 19 / 20));
            // Its middle tells on which display it stands.
            stand = FitPlace(place is var (x, y) ? (x + narrower / 2, y) : null, width, height);
        }

        Handle = Create(title, stand, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN
            | (last is { IsMaximised: true } ? SDL_WindowFlags.SDL_WINDOW_MAXIMIZED : 0));
        context = Handle is null ? null : SDL_GL_CreateContext(Handle);
        if (context is null)
        {
            var reason = SDL_GetError();
            Dispose();
            throw new HostException($"This computer offers no OpenGL 3.3 ({reason}): install the current driver of the graphics card{FromPackages("libgl1-mesa-dri", ", or the software one")}.");
        }

        if (OperatingSystem.IsWindows() && !isUnseen && stand is null) LowerTitleBar();
        ground = new(Handle);
        SDL_SetWindowMinimumSize(Handle, Math.Min(width, Screen.PhoneWidth / 4), Math.Min(height, Screen.Height / 4));
        // The loop keeps its own time; waiting for the screen as well would make it stumble on faster ones.
        SDL_GL_SetSwapInterval(0);
        bool isSoftware;
        try
        {
            var driver = new GlDriver(name => SDL_GL_GetProcAddress(name));
            string[] softwareDrivers = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];
            isSoftware = softwareDrivers.Any(driver.DeviceName.Contains);
            Renderer.Start(driver, onlyChanges: isSoftware);
            if (driver.MayForget) mark = new DrawnMark();
        }
        catch (NotSupportedException exception)
        {
            throw new HostException(exception.Message, exception);
        }

        Hardware.GraphicsDevice = Renderer.DeviceName;
        // OpenGL does not tell the memory. Any true graphics card has enough for the best level, and a software driver needs the lowest.
        // What is drawn unseen is to look as nearly all players see it, and they have a card.
        Hardware.GraphicsMemoryMegabytes = isSoftware && !isUnseen ? 1024 : 4096;
        Hardware.LargestTexture = Renderer.LargestTexture;
    }

    public SDL_Window* Handle { get; private set; }

    // Without a place to look for its socket, Wayland's library prints an error line before it gives up.
    private static bool CanReachWayland =>
        Path.IsPathRooted(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")) || Path.IsPathRooted(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"))
        || Environment.GetEnvironmentVariable("WAYLAND_SOCKET") is not null;

    private static string FromPackages(string packages, string what = "") => OperatingSystem.IsLinux() ? $"{what} with apt-get install {packages}" : "";

    /// <summary>The size in the measures of pointer events.</summary>
    public (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(Handle, &width, &height);
            return (Math.Max(1, width), Math.Max(1, height));
        }
    }

    /// <summary>The room that all displays take together now, as "3200x1080".</summary>
    public static string Desk
    {
        get
        {
            if (X11.Room is var (width, height)) return $"{width}x{height}";

            int count;
            SDL_Rect room = default, bounds;
            var displays = SDL_GetDisplays(&count);
            for (var i = 0; i < count; i++)
                if (SDL_GetDisplayBounds(displays[i], &bounds)) SDL_GetRectUnion(&room, &bounds, &room);
            SDL_free(displays);
            return $"{room.w}x{room.h}";
        }
    }

    /// <summary>Earlier versions opened the first window so small on a low desktop, and it was kept like one that the player has chosen.</summary>
    public static bool WasNeverChosen(KeptWindow? kept)
    {
        SDL_Rect free;
        return kept is { IsMaximised: false } && SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free)
            && kept.Size == (Math.Min(free.w * 4 / 5, free.h * 4 / 5 * 16 / 9), free.h * 4 / 5) && kept.Size != FitToScreen(takesShape: true);
    }

    /// <summary>There, it can neither choose its place nor know it, and SDL tells a guess.</summary>
    public bool IsOnWayland { get; }

    /// <summary>The upper left corner within its frame; 0, 0 on Wayland.</summary>
    public (int X, int Y) Place
    {
        get
        {
            if (IsOnWayland) return default;

            int x, y;
            SDL_GetWindowPosition(Handle, &x, &y);
            return (x, y);
        }
    }

    /// <summary>Whether most of it lies on the display that this point is on.</summary>
    public bool SharesDisplayWith(int x, int y)
    {
        var point = new SDL_Point { x = x, y = y };
        return SDL_GetDisplayForPoint(&point) == SDL_GetDisplayForWindow(Handle);
    }

    /// <summary>Whether it fills the desktop, with a title bar or without.</summary>
    public bool IsMaximised => (SDL_GetWindowFlags(Handle) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) != 0;

    /// <summary>The size in real pixels.</summary>
    public (int Width, int Height) PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return (Math.Max(1, width), Math.Max(1, height));
        }
    }

    public void SetIcon(WindowIcon icon)
    {
        fixed (byte* rows = icon.Rows)
        {
            var surface = SDL_CreateSurfaceFrom(icon.Size, icon.Size, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)rows, icon.Size * sizeof(uint));
            SDL_SetWindowIcon(Handle, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>Draws, and shows the picture if it is a new one. What nobody sees is drawn only when it is captured.</summary>
    public void Draw()
    {
        if (isUnseen || (OperatingSystem.IsLinux() && (SDL_GetWindowFlags(Handle) & SDL_WindowFlags.SDL_WINDOW_OCCLUDED) != 0)) return;

        var size = PixelSize;
        var isAnew = mark is { IsGone: true } && TryBeginAnew();
        var isNew = Renderer.DrawFrame(size.Width, size.Height);
        // Whoever takes a picture of the first, such as the ground of a popup, shows something new then.
        if (isAnew) Renderer.DrawFrame(size.Width, size.Height);
        if (isNew)
        {
            var edge = Renderer.AwaitPicture();
            if (IsStillRight(size))
            {
                ground.Show(edge);
                Renderer.FillWindow();
                SDL_GL_SwapWindow(Handle);
            }
        }

        memory.Step(isNew);
    }

    public void Dispose()
    {
        if (context is not null)
        {
            Renderer.Stop();
            SDL_GL_DestroyContext(context);
        }

        if (Handle is not null) SDL_DestroyWindow(Handle);
        context = null;
        Handle = null;
        SDL_Quit();
    }

    // Another context has nothing that could be lost, and so gets all.
    private bool TryBeginAnew()
    {
        var other = SDL_GL_CreateContext(Handle);
        if (other is null)
        {
            // There may be no current one now. SDL does nothing for one that it takes for current.
            SDL_GL_MakeCurrent(Handle, null);
            SDL_GL_MakeCurrent(Handle, context);
            return false;
        }

        SDL_GL_DestroyContext(context);
        context = other;
        SDL_GL_SetSwapInterval(0);
        Renderer.Start(new GlDriver(name => SDL_GL_GetProcAddress(name)));
        mark = new DrawnMark();
        return true;
    }

    // Where the processor draws, that takes long. Meanwhile the window may have grown, and the rest of it would stay black.
    // On Windows and macOS it grows only while events are read, and to read them here takes the mouse's release from a window that is held.
    private bool IsStillRight((int Width, int Height) size)
    {
        if (!OperatingSystem.IsLinux() || !Renderer.DrawsOnlyChanges) return true;

        SDL_PumpEvents();
        return PixelSize == size;
    }

    // The real pixels for one logical pixel when the window fills the finest of the displays.
    private static float FinestPicture()
    {
        var finest = 0f;
        int count;
        var displays = SDL_GetDisplays(&count);
        for (var i = 0; i < count; i++)
            if (SDL_GetDesktopDisplayMode(displays[i]) is not null and var mode)
                finest = Math.Max(finest, Math.Min(mode->w / (float)Screen.Width, mode->h / (float)Screen.Height) * mode->pixel_density);
        SDL_free(displays);
        return finest;
    }

    // Given its place only later, a window would be seen elsewhere first.
    private static SDL_Window* Create(string title, (int X, int Y)? place, int width, int height, SDL_WindowFlags flags)
    {
        if (place is not var (x, y)) return SDL_CreateWindow(title, width, height, flags);

        var wishes = SDL_CreateProperties();
        SDL_SetStringProperty(wishes, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_X_NUMBER, x);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_Y_NUMBER, y);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, width);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, height);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)flags);
        var window = SDL_CreateWindowWithProperties(wishes);
        SDL_DestroyProperties(wishes);
        return window;
    }

    // As near to there as a display has room for all of it: the one where it stood may be smaller now, or gone.
    private static (int X, int Y)? FitPlace((int X, int Y)? last, int width, int height)
    {
        if (last is not var (x, y)) return null;

        SDL_Rect free;
        var bar = new SDL_Point { x = x + width / 2, y = y };
        return SDL_GetDisplayUsableBounds(SDL_GetDisplayForPoint(&bar), &free) && width <= free.w && height <= free.h - LeastInReach
            ? (Math.Clamp(x, free.x, free.x + free.w - width), Math.Clamp(y, free.y + LeastInReach, free.y + free.h - height))
            : null;
    }

    // A maximised window has a smaller size, too, which need not fit the display that it fills.
    private static (int Width, int Height)? RoomAt((int X, int Y)? place, int width)
    {
        if (place is not var (x, y)) return null;

        SDL_Rect free;
        var bar = new SDL_Point { x = x + width / 2, y = y };
        return SDL_GetDisplayUsableBounds(SDL_GetDisplayForPoint(&bar), &free) ? (free.w, free.h) : null;
    }

    // Windows puts the inner part of a window into the middle, and cuts the title bar of a high one.
    private void LowerTitleBar()
    {
        int x, y, top;
        SDL_Rect free;
        if (SDL_GetWindowBordersSize(Handle, &top, null, null, null) && SDL_GetWindowPosition(Handle, &x, &y)
            && SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free) && y < free.y + top) SDL_SetWindowPosition(Handle, x, free.y + top);
    }

    // Where a window may open: on the primary display, but on Linux on whichever the desktop chooses.
    private static (int Width, int Height) LargestRoom()
    {
        var (width, height, primary) = (0, 0, SDL_GetPrimaryDisplay());
        int count;
        var displays = SDL_GetDisplays(&count);
        for (var i = 0; i < count; i++)
        {
            SDL_Rect free;
            if ((OperatingSystem.IsLinux() || displays[i] == primary) && SDL_GetDisplayUsableBounds(displays[i], &free))
                (width, height) = (Math.Max(width, free.w), Math.Max(height, free.h));
        }

        SDL_free(displays);
        return (width, height);
    }

    private static (int Width, int Height) FitToScreen(bool takesShape)
    {
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free)) return (540, 960);
        if (takesShape)
        {
            // Letters grow with its height: where the usual share would make them small, it takes more. With nearly all, some desktops would fill themselves with it.
            var height = Math.Clamp((int)(HeightToRead * SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay())), free.h * 4 / 5, free.h * 9 / 10);
            return (Math.Min(free.w * 4 / 5, height * 16 / 9), height);
        }

        var scale = Math.Min(free.h * 0.9f / Screen.Height, free.w * 0.9f / Screen.Width);
        // In whole steps of its proportions, or a line of the surround would be left over.
        var steps = (int)System.Numerics.BigInteger.GreatestCommonDivisor(Screen.Width, Screen.Height);
        var taken = Math.Max(1, (int)(steps * scale));
        return (Screen.Width / steps * taken, Screen.Height / steps * taken);
    }
}
