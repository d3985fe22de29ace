using System.Diagnostics;
using System.Globalization;
using Orvane.Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>Runs the loop in a window, by its own clock. Unseen, it steps as fast as it can, and each frame counts as 1/60 s.</summary>
public sealed class WindowHost : IDisposable
{
    private const double LongestFarewell = 10;

    /// <summary>A window may have the size of a maximised one a moment before it is known as such.</summary>
    private const double RestBeforeKept = 0.15;

    private const int WidestFrame = 64;

    // Beside the size, not in its note: that an earlier version can read, too.
    private const string PlaceNote = "window-place";

    private readonly HostSettings settings;
    private readonly RunningCopy? copy;
    private readonly GlWindow window;
    private readonly WindowInput input;
    private readonly HeldWindow held;
    private AssetWatcher? watcher;
    private bool isMinimised;
    private bool hasFocus;
    private bool wasAway;
    private readonly EndSignals signals = new();
    private Task<WindowIcon>? icon;

    private bool isAskedToEnd;
    private bool hasFailed;
    private bool runsItself;
    private bool isShown;
    private bool isInFrame;
    private long lastFrame;
    private long due;
    private (int Width, int Height) lastSize;
    private long restsSince;
    private string desk;
    private KeptWindow? noted;
    private KeptWindow? kept;
    private (int X, int Y)? place;
    private (int X, int Y)? stood;
    private (KeptWindow? Kept, (int X, int Y)? Place) opened;
    private bool isForced;
    private bool haveDisplaysChanged;

    private WindowHost(HostSettings settings, RunningCopy? copy)
    {
        (this.settings, this.copy) = (settings, copy);
        NativeHeap.GiveBackLargeBlocks();
        Loop = new GameLoop();
        Device.Profile = settings.Profile;
        PersistentData.OfDevice = settings.DeviceFolder;
        // The window is the system's work, all else is ours: side by side they take half the time. The window's maker uses none of it.
        var rest = Task.Run(Prepare);
        GlWindow.FindDisplays(settings.Title, settings.IsUnseen);
        desk = GlWindow.Desk;
        kept = noted = settings.WindowSize is { } size ? new(size, IsMaximised: false) : KeptWindow.Parse(Recall(WindowNote));
        if (settings is { WindowSize: null, FollowsWindow: true } && GlWindow.WasNeverChosen(kept)) kept = noted = null;
        else if (!settings.IsUnseen) place = KeptWindow.ParsePlace(Recall(PlaceNote));
        window = new GlWindow(settings.Title, kept, settings.FollowsWindow, settings.IsUnseen, place);
        if (window.IsOnWayland) place = null;
        opened = (kept, place);
        // A smaller display may have no room for it, or not there.
        isForced = kept is not null && (window.Size != kept.Size || (place is not null && window.Place != place));
        rest.GetAwaiter().GetResult();

        // Reading them any earlier holds up the window.
        Preferences.Store = new PreferenceStore(Path.Combine(settings.DataFolder, "preferences.db"));
        Input.IsMouse = !settings.IsUnseen;
        input = new WindowInput(window);
        held = new HeldWindow(RunWhileHeld);
        Network.Current = new HttpNetwork();
        SystemActions.Current = new WindowActions(settings.DeviceArguments, Keep);
        SystemEvents.LaunchLink = settings.LaunchLink;
        SystemEvents.TellDarkMode(settings.IsDark ?? IsSystemDark);
        Input.TextTargetChanged += input.FollowTextTarget;

        TaskScheduler.UnobservedTaskException += LogUnobserved;
        Loop.Polling += Poll;
        Loop.Drawing += window.Draw;
        Loop.QuitRequested += () => isAskedToEnd = true;
    }

    public GameLoop Loop { get; }

    public string Title { set => window.Title = value; }

    /// <summary>This run ends, or opens a sister program: the next window is to look as this one does.</summary>
    public event Action? Keeping;

    private long FrameTime => Stopwatch.Frequency / Loop.TargetFrameRate;

    // Not a preference: those are still being read when the window is made.
    private string WindowNote => $"window-{settings.Profile.Name}";

    /// <summary>Whether a window is open that works on this folder.</summary>
    public static bool IsOpen(string dataFolder) => RunningCopy.IsOpen(dataFolder);

    /// <summary>Opens the window.</summary>
    /// <returns>None when a running copy has taken this start over.</returns>
    /// <exception cref="HostException">The program cannot run here; the message says what to do.</exception>
    public static WindowHost? Open(HostSettings settings)
    {
        RunningCopy? copy;
        try
        {
            Folders.MakePrivate(settings.DeviceFolder);
            Folders.MakePrivate(settings.DataFolder);
            Directory.CreateDirectory(Path.Combine(settings.DataFolder, "data"));
            copy = settings.IsUnseen ? null : RunningCopy.Start(settings.DataFolder, settings.LaunchLink);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new HostException($"The data folder '{settings.DataFolder}' cannot be written to: {exception.Message.TrimEnd('.')}. Please mend that, and start the game again.", exception);
        }

        try
        {
            return settings.IsUnseen || copy is not null ? new WindowHost(settings, copy) : null;
        }
        catch
        {
            copy?.Dispose();
            throw;
        }
    }

    /// <summary>Runs frames until the program ends: the application is told that it pauses, and awaited until it has closed.</summary>
    public void Run()
    {
        runsItself = true;
        if (PersistentData.RunsFromSource && Directory.Exists(PersistentData.AppData) && !settings.IsUnseen) watcher = new AssetWatcher(PersistentData.AppData);
        if (!isShown) ShowPlain(Renderer.Surround);
        while (!isAskedToEnd && !signals.HaveCome)
        {
            if (isMinimised) WaitMinimised();
            else Frame();
        }

        Keep();
        End();
    }

    /// <summary>Opens the window in one colour. That is there at once, while some drivers take 0.1 s for the shaders of a first picture.</summary>
    public void ShowPlain(Color ground)
    {
        isShown = true;
        Renderer.Surround = ground;
        // It is drawn before the window is seen, which so never flashes empty.
        Frame();
        if (!settings.IsUnseen)
        {
            Show();
            FitScreen(lastSize = window.Size);
            // Some desktops move it a little when it is there.
            restsSince = Stopwatch.GetTimestamp();
            Renderer.Refresh();
            FrameAtOnce();
        }

        if (settings.IsDeveloper) Log.Plain($"The window came {Loop.Clock.SinceProcessStart * 1000:0} ms after the start.");
        if (icon is not null) window.SetIcon(icon.GetAwaiter().GetResult());
    }

    /// <summary>Draws what is there by now. Before a long piece of work, it spares the player an empty desk.</summary>
    public void Present()
    {
        FrameAtOnce();
        // Nobody reads before the picture is there, and until then the processor has enough to do.
        Task.Run(Fonts.WarmUp);
    }

    /// <summary>Runs one frame, when its time has come.</summary>
    public void Frame()
    {
        signals.NoteFrame();
        // Whoever steps the frames may wait for something that never comes.
        if (settings.IsUnseen && signals.HaveCome && !runsItself) throw new HostException("It was asked to end before everything was drawn.");

        AwaitTurn();
        var last = Loop.Clock.FrameCount;
        SDL_PumpEvents();
        // While the window was held, frames have run in there.
        if (Loop.Clock.FrameCount == last) RunFrame();
    }

    /// <summary>The application can be used: the sister program that has opened it makes way.</summary>
    public void TellStarted() => copy?.TellStarted();

    /// <summary>The application could not start, and the window only says why: it goes when the player starts the program again.</summary>
    public void TellFailed() => hasFailed = true;

    /// <summary>Ends the run as closing the window does.</summary>
    public void End()
    {
        // Nobody has to watch while the last things are saved. Whoever starts the program again meanwhile gets a new window.
        copy?.TakeNoMore();
        if (!settings.IsUnseen) Hide();
        Loop.Drawing -= window.Draw;
        if (!isMinimised) Loop.NotifyPause(true);
        if (hasFocus) Loop.NotifyFocus(false);
        hasFocus = false;
        Device.IsPlaying = false;
        // The time that a window was minimised belongs to no frame: all that closing waits for would be over with the first.
        lastFrame = 0;
        var closing = SystemEvents.Close();
        var since = Stopwatch.GetTimestamp();
        Frame();
        while (!closing.IsCompleted && Stopwatch.GetElapsedTime(since).TotalSeconds < LongestFarewell)
        {
            // What is awaited now, such as an answer, takes real time. Frames that take none would run away from it.
            if (settings.IsUnseen) Thread.Sleep(16);
            Frame();
        }

        if (!closing.IsCompleted) Log.Warning("The application did not finish closing in time.");
        // Nothing has been let go of yet: who makes room while this stands there keeps all.
        if (SystemEvents.Save() is { } refusal && settings is { IsPlayed: true, IsUnseen: false })
            SystemMessage.Show($"Your last changes cannot be saved in '{settings.DataFolder}': {PreferenceStore.Explain(refusal).TrimEnd('.')}. Nothing is lost yet: close this message when that is mended.");
    }

    public void Dispose()
    {
        TaskScheduler.UnobservedTaskException -= LogUnobserved;
        watcher?.Dispose();
        held.Dispose();
        var unwritten = SystemEvents.SaveRest();
        Loop.Close();
        Preferences.Store.Dispose();
        // All is saved: who starts the program again need not wait until this process has gone.
        copy?.Dispose();
        // A player's window goes with the process. To take it apart first costs seconds on a crowded machine.
        if (settings.IsUnseen) window.Dispose();
        signals.Dispose();
        if ((unwritten ?? Preferences.Store.Failure) is { } failure)
            throw new HostException($"The last changes could not be saved in '{settings.DataFolder}': {PreferenceStore.Explain(failure).TrimEnd('.')}. All earlier ones are safe.", failure);
    }

    /// <summary>Brings the engine into the state of these settings, and reads what the first picture needs.</summary>
    private void Prepare()
    {
        Task.Run(() => TypeNames.Find(nameof(Node), typeof(Component)));
        HostState.Reset();
        Device.IsEditor = settings.IsEditor;
        Device.IsDeveloper = settings.IsDeveloper;
        Device.Game = settings.Game;
        Device.ApplicationId = settings.ApplicationId;
        Device.ApplicationVersion = settings.ApplicationVersion;
        Device.IdFile = Path.Combine(settings.DeviceFolder, "device");
        Device.Language = settings.Language ?? CultureInfo.CurrentUICulture.Name;
        Device.Pretences = settings.Pretences;
        PersistentData.Folder = Path.Combine(settings.DataFolder, "data");
        ProtectedStorage.Folder = settings.DataFolder;
        Device.IsLanguageGiven = settings.Language is not null;
        Device.AreColorsGiven = settings.IsDark is not null;
        if (settings.Language is { } language) Terms.ShowIn(language);

        if (!settings.IsUnseen && settings.Icon is { } path && Assets.Load<Sprite>(path) is { } sprite) icon = Task.Run(() => WindowIcon.Of(sprite.Texture));
        if (settings.FirstPicture is { } picture) Assets.Load<Template>(picture);
        Shader.Find("Interface");
    }

    private void Keep()
    {
        FollowDesk();
        NoteWindow();
        Guarded.Raise(Keeping);
    }

    private void NoteWindow()
    {
        // A size for this one start, or what a smaller display has made of the last one, is not the player's own, until they change it.
        var isAsOpened = (kept?.Size, place) == (opened.Kept?.Size, opened.Place);
        if (kept != opened.Kept || (!isAsOpened && settings.WindowSize is null))
        {
            noted = isAsOpened ? noted! with { IsMaximised = kept!.IsMaximised } : kept;
            DeviceNotes.Write(WindowNote, $"{noted}");
        }

        var stand = place is var (x, y) ? FormattableString.Invariant($"{x},{y}") : null;
        if (stand is not null && !isAsOpened) DeviceNotes.Write(PlaceNote, stand);
        // On these displays it comes back as it is, whoever made it so. What was left on displays that came while it was open stays, until the player changes the window.
        if (kept is not null && !(haveDisplaysChanged && (kept, place) == opened) && (settings.WindowSize is null || kept != opened.Kept))
        {
            DeviceNotes.Write($"{WindowNote}-{desk}", $"{kept}");
            if (stand is not null) DeviceNotes.Write($"{PlaceNote}-{desk}", stand);
        }

        // A sister game that fails to start leaves this one open.
        opened = (kept, place);
    }

    // What became of the window on a small display is not for a large one. A room without notes begins with what the player last chose elsewhere.
    private string? Recall(string note) => DeviceNotes.Read($"{note}-{desk}") ?? DeviceNotes.Read(note);

    private void FollowDesk()
    {
        var now = GlWindow.Desk;
        if (now == desk) return;

        // What the desktop makes of the window now is not known here yet. A room that was there for a moment only, as while a virtual machine is pulled, needs no note.
        if (!isForced) NoteWindow();
        (desk, haveDisplaysChanged, isForced, restsSince) = (now, true, kept is not null, Stopwatch.GetTimestamp());
    }

    private static void LogUnobserved(object? sender, UnobservedTaskExceptionEventArgs failure)
    {
        failure.SetObserved();
        Log.Failure(failure.Exception.InnerException ?? failure.Exception);
    }

    private static bool IsSystemDark => SDL_GetSystemTheme() == SDL_SystemTheme.SDL_SYSTEM_THEME_DARK;

    private unsafe void Show()
    {
        SDL_ShowWindow(window.Handle);
        // Some systems forget what was drawn unseen, and would show black while the window finds its size.
        Renderer.Refresh();
        window.Draw();
        // A window that opens maximised has its size only now.
        SDL_SyncWindow(window.Handle);
    }

    private unsafe void Hide() => SDL_HideWindow(window.Handle);

    private unsafe void Poll()
    {
        SDL_Event happened;
        while (SDL_PeepEvents(&happened, 1, SDL_EventAction.SDL_GETEVENT, (uint)SDL_EventType.SDL_EVENT_FIRST, (uint)SDL_EventType.SDL_EVENT_LAST) == 1) Take(happened);
        input.ShowPointer();
        FollowWindow();
        TakeLinks();
        watcher?.Step();
    }

    private void RunWhileHeld()
    {
        // A frame that waits for the system, as for a dialog, is not to begin again.
        if (isInFrame) return;

        AwaitTurn();
        RunFrame();
    }

    private void AwaitTurn()
    {
        if (settings.IsUnseen) return;

        var now = Stopwatch.GetTimestamp();
        // Each frame is due a frame's time after the last one was, not after it ran: small delays do not add up, and a
        // rate of 30 measures as 30. After a long frame the count begins anew. A late frame is made up for bit by bit: frames
        // shorter than 1/65 s count as broken, and make animations run too fast.
        due = Loop.IsHurried || now - due > 2 * FrameTime ? now : due + FrameTime;
        if (lastFrame != 0 && !Loop.IsHurried) due = Math.Max(due, lastFrame + FrameTime * 19 / 20);
        if (due > now) SDL_DelayNS((ulong)((due - now) * 1e9 / Stopwatch.Frequency));
    }

    /// <summary>A frame for whoever waits for its picture: nothing moves yet that would need an even pace.</summary>
    private void FrameAtOnce()
    {
        Loop.IsHurried = true;
        Frame();
    }

    private void RunFrame()
    {
        var now = Stopwatch.GetTimestamp();
        var passed = lastFrame == 0 ? FrameTime : now - lastFrame;
        if (Loop.IsHurried) passed = Math.Max(passed, FrameTime);
        lastFrame = now;
        isInFrame = true;
        Loop.RunFrame(settings.IsUnseen ? 1 / 60d : passed / (double)Stopwatch.Frequency);
        isInFrame = false;
    }

    private void FollowWindow()
    {
        var size = window.Size;
        // Whoever swipes or paints may end that first.
        if (!Input.IsPointerHeld || Input.IsCarrying) FitScreen(size);
        if (size != lastSize)
        {
            if (lastSize != default) Renderer.NotePull();
            (lastSize, restsSince) = (size, Stopwatch.GetTimestamp());
            if (Input.IsCarrying) input.TellPointerAgain();
        }

        if (!isMinimised && Stopwatch.GetElapsedTime(restsSince).TotalSeconds >= RestBeforeKept)
        {
            kept = window.IsMaximised ? new(kept?.Size ?? size, IsMaximised: true) : new(size, IsMaximised: false);
            // Wayland tells no place.
            if (!window.IsMaximised && !settings.IsUnseen && window.Place is var now && now != stood && now != default)
            {
                // Some desktops put a window beside the asked place, by the measures of its frame: it would wander with each start.
                if (stood is not null || place is not var (x, y) || Math.Abs(now.X - x) + Math.Abs(now.Y - y) > WidestFrame) place = now;
                stood = now;
            }

            // Maximised, it may have been pulled to another display: the next one is to fill that, too.
            if (window.IsMaximised && place is var (left, top) && !window.SharesDisplayWith(left + kept.Size.Width / 2, top))
                place = stood = (window.Place.X + (size.Width - kept.Size.Width) / 2, window.Place.Y);
            // By now the desktop has made of it what it will.
            if (isForced) (isForced, opened) = (false, (kept, place));
        }
    }

    private void FitScreen((int Width, int Height) size)
    {
        if (settings is { FollowsWindow: true, IsUnseen: false }) Screen.Fit(DeviceProfile.For(size.Width, size.Height));
    }

    private void Take(in SDL_Event happened)
    {
        if (input.Take(happened)) return;

        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_TERMINATING:
                isAskedToEnd = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED when !isMinimised:
                isMinimised = true;
                Loop.NotifyPause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED when isMinimised: Resume(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                hasFocus = true;
                // The first focus comes with the window: nobody was away.
                if (wasAway) Loop.NotifyFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST when hasFocus:
                hasFocus = false;
                wasAway = true;
                Input.CancelTouches();
                Loop.NotifyFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: Renderer.Refresh(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED or (>= SDL_EventType.SDL_EVENT_DISPLAY_FIRST and <= SDL_EventType.SDL_EVENT_DISPLAY_LAST):
                FollowDesk();
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY: SystemEvents.TellLowMemory(); break;
            case SDL_EventType.SDL_EVENT_SYSTEM_THEME_CHANGED when settings.IsDark is null: SystemEvents.TellDarkMode(IsSystemDark); break;
        }
    }

    // A link is known before the application hears that it goes on: it looks for one then.
    private unsafe void TakeLinks()
    {
        if (hasFailed && copy is { IsCalled: true }) isAskedToEnd = true;
        // Who comes after the end was asked for waits for it, and runs itself.
        while (!isAskedToEnd && !signals.HaveCome && copy is not null && copy.TryTake(out var link))
        {
            if (link is RunningCopy.Question or RunningCopy.Look) continue;

            if (link.Length > 0) SystemEvents.TellLink(link);
            if (X11.TryRaise(window.Handle)) continue;

            // A maximised window would come back small.
            if (isMinimised) SDL_RestoreWindow(window.Handle);
            SDL_RaiseWindow(window.Handle);
        }
    }

    private unsafe void WaitMinimised()
    {
        SDL_Event happened;
        if (SDL_WaitEventTimeout(&happened, 100)) Take(happened);
        TakeLinks();
        // No frame ends here that would hand over what waits.
        Preferences.Flush();
    }

    private void Resume()
    {
        isMinimised = false;
        // The time away belongs to no frame.
        lastFrame = 0;
        Renderer.Refresh();
        // Messages of the time away are known before the application hears that it goes on.
        Loop.MainThread.Drain();
        Loop.NotifyPause(false);
    }
}
