using System.Diagnostics;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>The actions of a desktop.</summary>
internal sealed class WindowActions : ISystemActions
{
    public string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    public bool Open(string address) => SDL_OpenURL(address);

    public void Tick() { }

    /// <summary>Starts anew when this run has ended: until then the data folder is taken.</summary>
    public void Restart()
    {
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            var arguments = Environment.GetCommandLineArgs();
            var start = new ProcessStartInfo(Environment.ProcessPath!);
            // Started through "dotnet program.dll", the first argument names the program.
            var isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
            foreach (var argument in isHosted ? arguments : arguments.Skip(1)) start.ArgumentList.Add(argument);
            Process.Start(start);
        };
        GameLoop.Current.Quit();
    }
}
