using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>The actions of a desktop.</summary>
/// <param name="deviceArguments">What each start on the same device is given.</param>
/// <param name="starting">Called before another program starts.</param>
internal sealed class WindowActions(IReadOnlyList<string> deviceArguments, Action starting) : ISystemActions
{
    private Process? sister;

    public Keyring Keyring { get; } = new(usesSystem: OperatingSystem.IsLinux());

    public string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    public bool Open(string address) => SDL_OpenURL(address);

    public bool StartProgram(string[] arguments)
    {
        starting();
        sister = Start([.. deviceArguments, .. arguments]);
        return sister is not null;
    }

    public Task<bool> IsThere(string folder)
    {
        var started = sister;
        return Task.Run(() => RunningCopy.IsThere(folder, () => started is null or { HasExited: true }));
    }

    public string FolderOf(Environment.SpecialFolder folder) => Environment.GetFolderPath(folder) is { Length: > 0 } path
        ? path
        : Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);

    public unsafe Task<string?> AskWhereToSave(string suggestion)
    {
        var question = new SaveQuestion(suggestion, new TaskCompletionSource<string?>());
        fixed (byte* location = Encoding.UTF8.GetBytes(suggestion + '\0'))
            SDL_ShowSaveFileDialog(&TakeAnswer, GCHandle.ToIntPtr(GCHandle.Alloc(question)), SDL_GetKeyboardFocus(), null, 0, location);
        return question.Answer.Task;
    }

    public void Tick()
    {
        if (Device.IsDeveloper) Log.Plain("A phone would tick now.");
    }

    /// <summary>Starts anew when this run has ended: until then the data folder is taken. A link that began it has been followed.</summary>
    public void Restart()
    {
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Start([.. Environment.GetCommandLineArgs()[1..].Where(argument => !argument.Contains("://"))]);
        GameLoop.Current.Quit();
    }

    private static Process? Start(string[] arguments)
    {
        // Started through "dotnet program.dll", the first argument names the program.
        var isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        try
        {
            return Process.Start(Environment.ProcessPath!, isHosted ? [Environment.GetCommandLineArgs()[0], .. arguments] : arguments);
        }
        catch (Win32Exception failure)
        {
            Log.Warning($"The program could not be started: {failure.Message}");
            return null;
        }
    }

    /// <summary>On any thread. No list means that there is no dialog, an empty one that the player has cancelled.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void TakeAnswer(nint asked, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(asked);
        var question = (SaveQuestion)handle.Target!;
        handle.Free();
        var file = files is null ? question.Suggestion : Marshal.PtrToStringUTF8((nint)files[0]);
        MainThread.Run(() => question.Answer.SetResult(file is { Length: > 0 } ? file : null));
    }

    private sealed record SaveQuestion(string Suggestion, TaskCompletionSource<string?> Answer);
}
