/*
 * Collects log lines from the moment the overlay wakes and shows them with a few figures over the
 * game. FindOrStart makes the one overlay and keeps it across scenes. Keep receives entries on
 * whatever thread logs and only fills the queue under a lock; OnUpdate reads the queue and writes
 * the texts, twice a second and only for the parts that are open.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Starts the overlay for a developer, so that its log begins with the start.</summary>
public sealed class DebugOverlayInitializer : OrvaneObject
{
    public DebugOverlayInitializer()
    {
        if (GetDependency<IDeveloperModeInfoProvider>().IsHalfModeActive()) DebugOverlay.FindOrStart();
    }
}

/// <summary>The log and a few figures, above the game: as a whole screen, or docked while one plays.</summary>
public sealed class DebugOverlay : Behaviour
{
    private const int KeptEntries = 60;
    private const int DockedEntries = 8;
    private const int LongestEntry = 240;
    private const double SecondsBetweenUpdates = 0.5;

    private static DebugOverlay? current;

    [Field] private Node panel = null!;
    [Field] private Text panelLog = null!;
    [Field] private Node dockedConsole = null!;
    [Field] private Text dockedLog = null!;
    [Field] private Node dockedProfiler = null!;
    [Field] private Text figures = null!;

    // Other threads log too.
    private readonly Queue<string> entries = [];
    private double nextUpdate;
    private float longestFrame;

    /// <summary>
    /// Gives back the running overlay if there is one, so repeated calls do not subscribe a second
    /// one to the log.
    /// </summary>
    public static DebugOverlay FindOrStart()
    {
        if (current != null) return current;

        current = Assets.Need<Template>("Prefabs/Console/Overlay").Instantiate<DebugOverlay>();
        Scenes.Keep(current.Node);
        return current;
    }

    public void OpenPanel() => panel.SetActive(true);

    public void ClosePanel() => panel.SetActive(false);

    public void FlipDockedConsole() => dockedConsole.SetActive(!dockedConsole.IsActiveSelf);

    public void FlipDockedProfiler() => dockedProfiler.SetActive(!dockedProfiler.IsActiveSelf);

    protected override void OnWake() => Log.Written += Keep;

    protected override void OnDestroyed() => Log.Written -= Keep;

    protected override void OnUpdate()
    {
        // Measured in each frame, before the early return, so a slow frame between two updates
        // still counts. The value restarts after each update.
        longestFrame = Math.Max(longestFrame, GameTime.UnscaledDelta);
        if (GameTime.UnscaledNow < nextUpdate) return;

        if (panel.IsActiveSelf) panelLog.Content = Newest(KeptEntries);
        if (dockedConsole.IsActiveSelf) dockedLog.Content = Newest(DockedEntries);
        // Seconds become milliseconds, so 0.034 shows as 34 ms, and shifting bytes by 20 bits
        // gives whole megabytes: 52428800 shows as 50.
        if (dockedProfiler.IsActiveSelf)
            figures.Content = $"Longest frame {longestFrame * 1000:0} ms\nHeap {Hardware.ManagedBytes >> 20} MB\nCollections {GC.CollectionCount(0)}";
        (nextUpdate, longestFrame) = (GameTime.UnscaledNow + SecondsBetweenUpdates, 0);
    }

    private string Newest(int count)
    {
        // Newest first. The string is built inside the lock, as the queue may not change while it
        // is walked.
        lock (entries) return string.Join('\n', entries.Reverse().Take(count));
    }

    private void Keep(LogLevel level, string text, Exception? failure)
    {
        // Cuts to 240 characters first and then keeps the first line, so a long stack trace is not
        // split as a whole. A break at character 50 leaves 50 characters; one at 300 leaves 240.
        var line = text[..Math.Min(text.Length, LongestEntry)].Split('\n')[0];
        lock (entries)
        {
            entries.Enqueue(level == LogLevel.Plain ? line : $"{level}: {line}");
            // Each call adds one entry, so removing one is enough to stay at 60.
            if (entries.Count > KeptEntries) entries.Dequeue();
        }
    }
}
