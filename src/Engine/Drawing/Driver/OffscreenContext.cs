using SDL;
using static SDL.SDL3;

namespace Orvane.Engine.Drawing;

/// <summary>A place to draw without a window or screen, for pictures of screens and for tests of what is drawn.</summary>
public sealed unsafe class OffscreenContext : IDisposable
{
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;

    public OffscreenContext()
    {
        // Every driver can make a context for a hidden window; this one needs no screen either.
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw Failure("start video");

        UseOpenGl33();
        window = SDL_CreateWindow("Orvane", 16, 16, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (window is null) throw Failure("make a hidden window");

        context = SDL_GL_CreateContext(window);
        if (context is null) throw Failure("start OpenGL 3.3");

        Renderer.Start(new GlDriver(static name => SDL_GL_GetProcAddress(name)));
    }

    /// <summary>What every window that is drawn into needs, to be said before it is made.</summary>
    public static void UseOpenGl33()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
    }

    public void Dispose()
    {
        Renderer.Stop();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static InvalidOperationException Failure(string what) =>
        new($"The system could not {what}: {SDL_GetError()}. On Linux without a graphics card, install the packages libegl1 and libgl1-mesa-dri.");
}
