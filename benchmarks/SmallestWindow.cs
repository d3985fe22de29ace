using System.Diagnostics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Orvane.Benchmarks;

/// <summary>The least that any program like this one does: it opens a window of the same size, clears it and shows it. What the game adds is measured against it.</summary>
internal static unsafe class SmallestWindow
{
    public const string Name = "smallest-window";

    /// <summary>Opens it, and prints when the picture was there and what the process weighs.</summary>
    public static int Open()
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var window = SDL_CreateWindow("", 702, 1248, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        var context = SDL_GL_CreateContext(window);
        using var gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        for (var frame = 0; frame < 2; frame++)
        {
            gl.ClearColor(0.97f, 0.94f, 0.9f, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            SDL_GL_SwapWindow(window);
        }

        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"{(DateTime.UtcNow - process.StartTime.ToUniversalTime()).TotalSeconds:0.000} s  first picture; {process.WorkingSet64 / 1e6:0} MB");
        SDL_GL_DestroyContext(context);
        SDL_Quit();
        return 0;
    }
}
