using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>A sentence in a small window of the system. It needs no host, and does nothing without a display.</summary>
public static partial class SystemMessage
{
    private const string Title = "Orvane";

    /// <summary>The system ends the program, and nobody may be there to close a window.</summary>
    internal static bool IsLate { get; set; }

    /// <summary>Waits until the player has closed it.</summary>
    public static void Show(string text)
    {
        if (IsLate || !HasDisplay) return;

        try
        {
            ShowBox(text);
        }
        catch (DllNotFoundException)
        {
            ShowWithoutLibrary(text);
        }
    }

    // Where the desktop's own program shows it, that would complain in the terminal.
    private static bool HasDisplay => !OperatingSystem.IsLinux()
        || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };

    private static unsafe void ShowBox(string text)
    {
        // Linux puts all of it on one line, however long.
        var lines = OperatingSystem.IsLinux() ? Regex.Replace(text, @"(.{1,70})(\s|$)", "$1\n") : text;
        fixed (byte* title = Encoding.UTF8.GetBytes(Title + '\0'), sentence = Encoding.UTF8.GetBytes(lines + '\0'))
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, sentence, null);
    }

    /// <summary>The library that shows windows may itself be what is missing.</summary>
    private static void ShowWithoutLibrary(string text)
    {
        const uint error = 0x10;
        if (OperatingSystem.IsWindows()) MessageBox(0, text, Title, error);
        else if (OperatingSystem.IsMacOS()) Run("osascript", "-e", "on run words", "-e", $"display alert \"{Title}\" message (item 1 of words)", "-e", "end run", text);
        // Each desktop brings another one.
        else _ = Run("zenity", "--error", "--no-markup", "--title", Title, "--text", text) || Run("kdialog", "--title", Title, "--error", text)
            || Run("notify-send", Title, text) || Run("xmessage", "-center", text);
    }

    private static bool Run(string program, params string[] arguments)
    {
        try
        {
            using var shown = Process.Start(program, arguments);
            shown.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
