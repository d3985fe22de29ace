using System.Diagnostics;
using System.Numerics;
using SDL;

namespace Orvane.Engine.Tests.Hosts;

public sealed class WindowHostTests : IDisposable
{
    private readonly string folder = Path.Combine(Path.GetTempPath(), $"orvane-window-{Guid.NewGuid():N}");

    public void Dispose() => Files.DeleteFolder(folder);

    private sealed class Watcher : Behaviour
    {
        public static readonly List<string> Calls = [];
        protected override void OnPause(bool isPaused) => Calls.Add(isPaused ? "pause" : "resume");
        protected override void OnFocus(bool hasFocus) => Calls.Add(hasFocus ? "focus" : "no focus");
        protected override void OnDestroyed() => Calls.Add("destroy");
    }

    [Fact]
    public void The_end_is_told_awaited_and_then_comes()
    {
        Watcher.Calls.Clear();
        using (var host = WindowHost.Open(new HostSettings { DataFolder = folder, IsUnseen = true, WindowSize = (54, 96) })!)
        {
            new Node("Watcher").Add<Watcher>();
            Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
            Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
            Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
            Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
            Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            Push(SDL_EventType.SDL_EVENT_QUIT);
            SystemEvents.Closing += async () =>
            {
                Watcher.Calls.Add($"closing, playing: {Device.IsPlaying}");
                await Waits.Seconds(2);
                Preferences.SetText("last", "words");
                Watcher.Calls.Add("closed");
            };
            host.Run();
        }

        // The first focus comes with the window and is none to tell of.
        Assert.Equal(["no focus", "focus", "pause", "resume", "pause", "no focus", "closing, playing: False", "closed", "destroy"], Watcher.Calls);
        using var store = new PreferenceStore(Path.Combine(folder, "preferences.db"));
        Assert.Equal("words", store.Find("last"));
    }

    [Fact]
    public void The_end_of_a_minimised_window_is_awaited_too()
    {
        var (away, farewell, waited) = (TimeSpan.FromSeconds(0.5), TimeSpan.FromSeconds(0.4), TimeSpan.Zero);
        using var host = WindowHost.Open(new HostSettings { DataFolder = folder, DeviceFolder = folder, WindowSize = (54, 96) })!;
        Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        SystemEvents.Closing += async () =>
        {
            var since = Stopwatch.GetTimestamp();
            await Waits.Time(farewell);
            waited = Stopwatch.GetElapsedTime(since);
        };
        using var closing = new Timer(_ => Push(SDL_EventType.SDL_EVENT_QUIT), null, away, Timeout.InfiniteTimeSpan);
        host.Run();

        // But for the first frame, which takes less than it counts.
        Assert.InRange(waited, farewell / 2, TimeSpan.MaxValue);
    }

    [Theory]
    [InlineData("90,120", true, true)]
    // That display has gone, and may come back.
    [InlineData("90,30000", false, true)]
    // A damaged note.
    [InlineData("-2147483648,300", false, false)]
    public unsafe void A_window_stands_where_the_last_one_stood(string place, bool isWithinReach, bool isKept)
    {
        var note = Path.Combine(Directory.CreateDirectory(folder).FullName, "window-place");
        File.WriteAllText(note, place);
        OpenForAMoment((540, 360));

        int x, y;
        SDL_Rect display;
        var window = SDL3.SDL_GetWindows(null)[0];
        SDL3.SDL_GetWindowPosition(window, &x, &y);
        SDL3.SDL_GetDisplayBounds(SDL3.SDL_GetPrimaryDisplay(), &display);
        Assert.Equal(isWithinReach, $"{x},{y}" == place);
        Assert.InRange(x, display.x, display.x + display.w - 540);
        Assert.InRange(y, display.y, display.y + display.h - 360);
        Assert.Equal(isKept, File.ReadAllText(note) == place);
    }

    [Fact]
    public void A_window_that_its_display_makes_smaller_is_kept_as_the_player_left_it()
    {
        string[] notes = [Path.Combine(Directory.CreateDirectory(folder).FullName, "window-phone"), Path.Combine(folder, "window-place")];
        string[] left = ["16000x360", "900,120"];
        for (var note = 0; note < notes.Length; note++) File.WriteAllText(notes[note], left[note]);
        OpenForAMoment();

        Assert.Equal(left, notes.Select(File.ReadAllText));
    }

    [Fact]
    public unsafe void A_window_comes_back_as_it_was_left_on_these_displays_whatever_became_of_it_on_others()
    {
        var last = Path.Combine(Directory.CreateDirectory(folder).FullName, "window-phone");
        File.WriteAllText(last, "540x360");
        OpenForAMoment();
        File.WriteAllText(last, "300x200");
        OpenForAMoment();

        int width, height;
        SDL3.SDL_GetWindowSize(SDL3.SDL_GetWindows(null)[0], &width, &height);
        Assert.Equal((540, 360), (width, height));
    }

    [Fact]
    public unsafe void The_small_first_window_of_earlier_versions_is_not_taken_for_the_players_wish()
    {
        var settings = new HostSettings { DataFolder = folder, DeviceFolder = folder, FollowsWindow = true, IsUnseen = true };
        SDL_Rect free;
        using (WindowHost.Open(settings)) SDL3.SDL_GetDisplayUsableBounds(SDL3.SDL_GetPrimaryDisplay(), &free);
        Assert.SkipWhen(free.h > 1000, "On a display as high as this one, the first window has never been small.");
        var lastHeight = free.h * 4 / 5;
        File.WriteAllText(Path.Combine(folder, "window-phone"), $"{Math.Min(free.w * 4 / 5, lastHeight * 16 / 9)}x{lastHeight}");

        using var host = WindowHost.Open(settings);
        int height;
        SDL3.SDL_GetWindowSize(SDL3.SDL_GetWindows(null)[0], null, &height);
        Assert.InRange(height, lastHeight + 1, free.h);
    }

    [Fact]
    public unsafe void What_the_display_refuses_does_not_end_the_program()
    {
        using var host = WindowHost.Open(new HostSettings { DataFolder = folder, DeviceFolder = folder, WindowSize = (54, 96) })!;
        var wishes = SDL3.SDL_CreateProperties();
        const int Nobodys = 1;
        SDL3.SDL_SetNumberProperty(wishes, SDL3.SDL_PROP_WINDOW_CREATE_X11_WINDOW_NUMBER, Nobodys);

        SDL3.SDL_DestroyWindow(SDL3.SDL_CreateWindowWithProperties(wishes));
        SDL3.SDL_DestroyProperties(wishes);
        host.Frame();

        Assert.Equal(1, host.Loop.Clock.FrameCount);
    }

    [Fact]
    public void The_screen_may_still_be_locked_while_the_window_is_open()
    {
        using var host = WindowHost.Open(new HostSettings { DataFolder = folder, DeviceFolder = folder, WindowSize = (54, 96) })!;

        Assert.True(SDL3.SDL_ScreenSaverEnabled());
    }

    [Fact]
    public void A_start_that_has_failed_ends_for_a_later_one()
    {
        var host = WindowHost.Open(new HostSettings { DataFolder = folder, DeviceFolder = folder, WindowSize = (54, 96) })!;
        host.TellFailed();
        var later = Task.Run(() => RunningCopy.Start(folder, link: null));
        using (new Timer(_ => Push(SDL_EventType.SDL_EVENT_QUIT), null, TimeSpan.FromSeconds(20), Timeout.InfiniteTimeSpan)) host.Run();
        host.Dispose();

        using var copy = later.GetAwaiter().GetResult();
        Assert.NotNull(copy);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(9, true)]
    public void What_could_not_be_written_is_tried_once_more_after_the_end_and_told_if_that_fails_too(int refusals, bool isLost)
    {
        var host = WindowHost.Open(new HostSettings { DataFolder = folder, IsUnseen = true, WindowSize = (54, 96) })!;
        var isWritten = false;
        SystemEvents.SavingRest += () => refusals-- > 0 ? new IOException("A folder is in the way.") : null;
        SystemEvents.SavingRest += () =>
        {
            isWritten = true;
            return null;
        };
        host.Loop.Quit();
        host.Run();

        var failure = Record.Exception(host.Dispose);
        Assert.True(isWritten);
        Assert.Equal(isLost ? $"The last changes could not be saved in '{folder}': A folder is in the way. All earlier ones are safe." : null, failure?.Message);
    }

    [Fact]
    public void Frames_go_on_while_the_window_is_held_but_never_within_another()
    {
        using var host = WindowHost.Open(new HostSettings { DataFolder = folder, IsUnseen = true, WindowSize = (54, 96) })!;
        host.Frame();
        TellHeld();
        Assert.Equal(2, host.Loop.Clock.FrameCount);

        host.Loop.LayingOut += TellHeld;
        host.Frame();
        Assert.Equal(3, host.Loop.Clock.FrameCount);

        // So the system calls, again and again, out of the reading of its events.
        static void TellHeld() => Push(SDL_EventType.SDL_EVENT_WINDOW_EXPOSED, number: 1);
    }

    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(1, 1, 1)]
    [InlineData(100, 0, 2)]
    // After a slow frame, the system tells of all clicks at one time.
    [InlineData(0, 9, 2)]
    public void A_click_that_the_system_tells_of_twice_counts_once(ulong millisecondsBetween, int pixelsBetween, int clicks)
    {
        using var host = WindowHost.Open(new HostSettings { DataFolder = folder, IsUnseen = true, WindowSize = (54, 96) })!;
        var heard = 0;
        Fingers.Tapped += _ => heard++;
        foreach (var (time, x) in ((ulong, int)[])[(1, 20), (1 + millisecondsBetween, 20 + pixelsBetween)])
            foreach (var isDown in (bool[])[true, false]) PushButton(isDown, time * 1_000_000, x);
        for (var frame = 0; frame < 9; frame++) host.Frame();

        Assert.Equal(clicks, heard);
    }

    [Fact]
    public void A_quick_stroke_that_the_system_tells_of_twice_keeps_its_way()
    {
        using var host = WindowHost.Open(new HostSettings { DataFolder = folder, IsUnseen = true, WindowSize = (54, 96) })!;
        Vector2? way = null;
        Fingers.WentUp += finger => way = finger.Swipe;
        foreach (var isDown in (bool[])[true, false, true]) PushButton(isDown, 1_000_000, 20);
        PushMotion(30);
        PushButton(isDown: false, 1_000_000, 30);
        for (var frame = 0; frame < 9; frame++) host.Frame();

        Assert.Equal(new Vector2(200, 0), way);
    }

    [Fact]
    public void Two_fingers_on_a_touchpad_zoom_as_far_as_they_spread()
    {
        using var host = WindowHost.Open(new HostSettings { DataFolder = folder, IsUnseen = true, WindowSize = (54, 96) })!;
        PushPinch(SDL_EventType.SDL_EVENT_PINCH_BEGIN);
        var zoom = 1f;
        // Counted from the beginning, but on macOS from the last report.
        foreach (var scale in OperatingSystem.IsMacOS() ? (float[])[1.5f, 2] : [1.5f, 3])
        {
            PushPinch(SDL_EventType.SDL_EVENT_PINCH_UPDATE, scale);
            for (var frame = 0; frame < 2; frame++)
            {
                host.Frame();
                zoom /= Fingers.PinchRatio(Fingers.List(exactly: 2));
            }
        }

        PushPinch(SDL_EventType.SDL_EVENT_PINCH_END);
        host.Frame();
        Assert.Equal(3, zoom, 0.01f);
        Assert.Empty(Fingers.List());
    }

    private void OpenForAMoment((int Width, int Height)? size = null)
    {
        using var host = WindowHost.Open(new HostSettings { DataFolder = folder, DeviceFolder = folder, WindowSize = size })!;
        host.ShowPlain(default);
        for (var frame = 0; frame < 30; frame++) host.Frame();
        host.Loop.Quit();
        host.Run();
    }

    private static unsafe void Push(SDL_EventType type, int number = 0)
    {
        var happened = new SDL_Event { window = new SDL_WindowEvent { type = type, data1 = number } };
        SDL3.SDL_PushEvent(&happened);
    }

    private static unsafe void PushButton(bool isDown, ulong time, int x)
    {
        var type = isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
        var happened = new SDL_Event { button = new SDL_MouseButtonEvent { type = type, timestamp = time, button = 1, down = isDown, x = x, y = 20 } };
        SDL3.SDL_PushEvent(&happened);
    }

    private static unsafe void PushPinch(SDL_EventType type, float scale = 0)
    {
        var happened = new SDL_Event { pinch = new SDL_PinchFingerEvent { type = type, scale = scale } };
        SDL3.SDL_PushEvent(&happened);
    }

    private static unsafe void PushMotion(int x)
    {
        var held = SDL_MouseButtonFlags.SDL_BUTTON_LMASK;
        var happened = new SDL_Event { motion = new SDL_MouseMotionEvent { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, state = held, x = x, y = 20 } };
        SDL3.SDL_PushEvent(&happened);
    }
}
