using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>
/// Keeps the program alive while the player holds the window's title bar or edge: on Windows and macOS, reading the
/// system's events does not come back until they let go.
/// </summary>
internal sealed unsafe class HeldWindow : IDisposable
{
    private readonly GCHandle frame;

    /// <param name="runFrame">Called within <see cref="SDL_PumpEvents"/>, about as often as a screen shows pictures.</param>
    public HeldWindow(Action runFrame)
    {
        frame = GCHandle.Alloc(runFrame);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(frame));
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(frame));
        frame.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint frame, SDL_Event* happened)
    {
        // Only then does the event carry a number.
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 != 0) ((Action)GCHandle.FromIntPtr(frame).Target!)();
        return true;
    }
}
