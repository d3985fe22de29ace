using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Microsoft.Win32;

namespace Orvane.Engine;

/// <summary>
/// Hears when the system asks the program to end, as "kill", a closed terminal and the end of a Windows session do. The host
/// ends in order then; a program that hangs is ended all the same, and a second request does not wait either.
/// </summary>
internal sealed partial class EndSignals : IDisposable
{
    /// <summary>How long a single frame may take on a crowded machine.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private readonly PosixSignalRegistration[] registrations;
    private readonly ManualResetEventSlim hasEnded = new();
    private volatile Timer? lastResort;
    private volatile bool haveCome;

    public EndSignals()
    {
        registrations =
        [
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, Hear),
            PosixSignalRegistration.Create(PosixSignal.SIGINT, Hear),
            PosixSignalRegistration.Create(PosixSignal.SIGHUP, Hear),
        ];
        // To hear of that takes a thread and an unseen window, which the first picture need not wait for.
        if (OperatingSystem.IsWindows()) Task.Run(HearOfSession);
    }

    public bool HaveCome => haveCome;

    /// <summary>Tells that frames still run. The farewell has its own limit.</summary>
    public void NoteFrame() => lastResort?.Change(Patience, Timeout.InfiniteTimeSpan);

    public void Dispose()
    {
        hasEnded.Set();
        if (OperatingSystem.IsWindows()) Microsoft.Win32.SystemEvents.SessionEnded -= HearSessionEnd;
        foreach (var registration in registrations) registration.Dispose();
        lastResort?.Dispose();
    }

    [LibraryImport("libc", EntryPoint = "getpgrp")]
    private static partial int GetGroup();

    private void Hear(PosixSignalContext signal)
    {
        // The closed terminal is that of whoever started this program, be it a sister that has made way for it.
        var isForOthers = signal.Signal == PosixSignal.SIGHUP && !OperatingSystem.IsWindows() && GetGroup() != Environment.ProcessId;
        signal.Cancel = isForOthers || !haveCome;
        if (!isForOthers) AskToEnd();
    }

    [SupportedOSPlatform("windows")]
    private void HearOfSession() => Microsoft.Win32.SystemEvents.SessionEnded += HearSessionEnd;

    private void HearSessionEnd(object sender, SessionEndedEventArgs session)
    {
        AskToEnd();
        // Windows ends the process as soon as this returns, or after some seconds.
        hasEnded.Wait(Patience);
    }

    private void AskToEnd()
    {
        if (haveCome) return;

        haveCome = SystemMessage.IsLate = true;
        // What the finished frames have saved survives this: see PreferenceStore and Files. An orderly exit could hang, too.
        lastResort = new Timer(static _ =>
        {
            Log.Warning("The program did not answer when it was asked to end, so it was ended.");
            Process.GetCurrentProcess().Kill();
        }, null, Patience, Timeout.InfiniteTimeSpan);
    }
}
