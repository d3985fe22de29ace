using System.Diagnostics;

namespace Orvane.Engine;

/// <summary>
/// The program's loop without window, drawing and real time. A test steps its frames and owns its clock, calendar,
/// network, preferences and folders. Dispose fails the test for errors that were logged, and failures of tasks that
/// nobody awaited, unless it expected them. One host at a time a process.
/// </summary>
public sealed class HeadlessHost : IDisposable
{
    private const double FrameTime = 1 / 60d;

    /// <summary>In real time, for work that a crowded machine has not got round to.</summary>
    private static readonly TimeSpan LongestWork = TimeSpan.FromMinutes(5);

    private readonly List<string> errors = [];
    private readonly List<string> expected = [];
    private readonly Lock gate = new();
    private readonly string root = Path.Combine(Path.GetTempPath(), $"orvane-test-{Guid.NewGuid():N}");
    private readonly DateTime start;
    private readonly string programAssets;
    private TimeSpan calendarShift;
    private volatile bool hasThrown;

    /// <param name="assets">A folder to read assets from; the program's own unless it is given.</param>
    /// <param name="preferences">A file for preferences that outlive the host.</param>
    public HeadlessHost(DeviceProfile? profile = null, DateTime? now = null, string? assets = null, string? preferences = null)
    {
        start = now ?? new DateTime(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);
        HostState.Reset();
        Chance.Shared.Reseed(ChosenSeed ?? 1);
        if (preferences is not null) Preferences.Store = new PreferenceStore(preferences);
        Device.Profile = profile ?? DeviceProfile.Phone;
        (Device.Game, Device.Language) = ("coloring", "en");
        Device.IdFile = Path.Combine(root, "device");
        programAssets = PersistentData.AppData;
        if (assets is not null) PersistentData.AppData = assets;
        PersistentData.Folder = Path.Combine(root, "data");
        PersistentData.OfDevice = root;
        PersistentData.Documents = PersistentData.Folder;
        Orvane.Engine.Network.Current = Network;
        SystemActions.Current = Actions;

        Log.Shown = null;
        Log.Written += Hear;
        AppDomain.CurrentDomain.FirstChanceException += NoteThrow;
        TaskScheduler.UnobservedTaskException += HearUnobserved;

        Loop = new GameLoop();
        Loop.Clock.Calendar = () => start + calendarShift + TimeSpan.FromSeconds(Loop.Clock.UnscaledNow);
        Loop.Clock.RealTime = () => Loop.Clock.UnscaledNow;
        Loop.QuitRequested += () => HasQuit = true;
        Directory.CreateDirectory(PersistentData.Folder);
    }

    /// <summary>Other numbers than usual for all that comes by chance, so that a test can be tried with several.</summary>
    public static ulong? ChosenSeed { get; } = ulong.TryParse(Environment.GetEnvironmentVariable("ORVANE_CHANCE"), out var seed) ? seed : null;

    public GameLoop Loop { get; }

    /// <summary>The network that the test owns.</summary>
    public TestNetwork Network { get; } = new();

    /// <summary>What the program asked of the system.</summary>
    public KeptActions Actions { get; } = new();

    public bool HasQuit { get; private set; }

    /// <summary>What the calendar says; it goes on with the frames.</summary>
    public DateTime UtcNow
    {
        get => Loop.Clock.UtcNow;
        set => calendarShift += value - Loop.Clock.UtcNow;
    }

    public void Frame(double seconds = FrameTime) => Loop.RunFrame(seconds);

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) Frame();
    }

    /// <summary>Runs as many frames as that much game time has.</summary>
    public void Seconds(double seconds) => Frames((int)Math.Ceiling(seconds / FrameTime - 1e-6));

    /// <summary>Runs frames until the condition holds; for what other threads have to finish.</summary>
    public void Until(Func<bool> condition, string what = "The condition")
    {
        var since = Stopwatch.GetTimestamp();
        while (!condition())
        {
            if (Stopwatch.GetElapsedTime(since) > LongestWork) throw new TimeoutException($"{what} did not come about within {LongestWork.TotalMinutes} minutes.");

            Frame();
            Thread.Sleep(0);
        }
    }

    /// <summary>Runs frames until the task has ended, and gives its result or failure.</summary>
    public T Run<T>(Task<T> task)
    {
        Until(() => task.IsCompleted, "The task's end");
        return task.GetAwaiter().GetResult();
    }

    /// <inheritdoc cref="Run{T}(Task{T})"/>
    public void Run(Task task)
    {
        Until(() => task.IsCompleted, "The task's end");
        task.GetAwaiter().GetResult();
    }

    /// <summary>The next logged error, or failure that nobody awaits, that holds this text is part of the test; it has to come.</summary>
    public void ExpectError(string part) => expected.Add(part);

    public void Dispose()
    {
        Loop.Close();
        Preferences.Store.Dispose();
        // Only the collector finds tasks that failed unawaited; without any exception there can be none.
        if (hasThrown)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }

        Log.Written -= Hear;
        Log.Shown = LogLevel.Plain;
        AppDomain.CurrentDomain.FirstChanceException -= NoteThrow;
        TaskScheduler.UnobservedTaskException -= HearUnobserved;
        DeleteAfterWork(root);
        PersistentData.AppData = programAssets;

        foreach (var part in expected.ToArray())
            if (errors.FindIndex(error => error.Contains(part)) is >= 0 and var found)
            {
                errors.RemoveAt(found);
                expected.Remove(part);
            }

        if (errors.Count > 0) throw new InvalidOperationException($"The test logged errors:\n{string.Join("\n", errors)}");
        if (expected.Count > 0) throw new InvalidOperationException($"An expected error was not logged: {expected[0]}");
    }

    /// <summary>What works beside the frames may just be writing its last file, and then the folder is not empty after all.</summary>
    public static void DeleteAfterWork(string folder)
    {
        var since = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                Files.DeleteFolder(folder);
                return;
            }
            catch (IOException) when (Stopwatch.GetElapsedTime(since) < LongestWork)
            {
                Thread.Sleep(10);
            }
        }
    }

    private void Hear(LogLevel level, string text, Exception? exception)
    {
        if (level != LogLevel.Error) return;
        lock (gate) errors.Add(text);
    }

    private void HearUnobserved(object? sender, UnobservedTaskExceptionEventArgs failure)
    {
        failure.SetObserved();
        lock (gate) errors.Add($"A task failed and nobody awaited it: {failure.Exception.InnerException ?? failure.Exception}");
    }

    private void NoteThrow(object? sender, System.Runtime.ExceptionServices.FirstChanceExceptionEventArgs thrown) => hasThrown = true;
}
