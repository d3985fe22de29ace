using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using Orvane.Backend;
using Orvane.Bootstrap;
using Orvane.Desktop;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tours.Tests;

/// <summary>
/// A walk through the whole real program, backend included, as a player would take it. Things on the screen are named as
/// <see cref="Sight"/> says. A logged error fails the tour. Make it inside the test: its thread becomes the main thread.
/// </summary>
public sealed class Tour : IDisposable
{
    private const double LongestWait = 30;

    /// <summary>In real time, for work that a crowded machine has not got round to.</summary>
    private static readonly TimeSpan LongestWork = TimeSpan.FromMinutes(5);

    /// <summary>Set by ./look tour; otherwise no picture is kept.</summary>
    internal static readonly string? SheetFolder = Environment.GetEnvironmentVariable("ORVANE_TOUR_SHEETS");

    private readonly string name;
    private readonly Greetings greetings;
    private readonly string folder = Directory.CreateTempSubdirectory("orvane-tour-").FullName;
    private readonly ErrorWatch errors = new();
    private readonly List<string> excused = [];
    private readonly List<(string Name, byte[] Png)> pictures = [];
    private string arguments;
    private long ticks;
    private bool hasFailed;
    private (Vector2 Place, double Time) lastTap;
    private WindowHost? host;
    private LocalWorld? world;
    private LocalBackend? sharedBackend;
    private Task beginning = Task.CompletedTask;

    /// <param name="arguments">As for ./play, such as "--game jigsaw --dark --language de --values everything".</param>
    /// <param name="now">The time at which the tour begins, for the game and its backend.</param>
    /// <param name="greetings">Those that the tour is about.</param>
    /// <param name="name">Of its sheet.</param>
    public Tour(string arguments = "", DateTime? now = null, Greetings greetings = Greetings.None, [CallerMemberName] string name = "")
    {
        (this.arguments, this.greetings, this.name) = (arguments, greetings, name);
        // One that fails by chance can be had again, nearly: how many frames a wait takes is up to the machine.
        var seed = HeadlessHost.ChosenSeed ?? new Chance().Next();
        Console.WriteLine($"{name}: ORVANE_CHANCE={seed}");
        Chance.Shared.Reseed(seed);
        UtcNow = now ?? new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);
        var made = Directory.CreateDirectory(SamplePictures.Folder);
        PhoneFolder.In(DataFolder);
        Directory.CreateSymbolicLink(Path.Combine(DataFolder, "Content"), made.FullName);
        Log.Shown = null;
        Open(arguments);
    }

    /// <summary>The calendar of game and backend. It goes on with the frames, and may be set.</summary>
    public DateTime UtcNow
    {
        get => new(Volatile.Read(ref ticks), DateTimeKind.Utc);
        set => Volatile.Write(ref ticks, value.Ticks);
    }

    /// <summary>That of the first installation, with the backend's keys, database and troubles.json.</summary>
    public string DataFolder => Path.Combine(folder, "first");

    public string EventsPage => world!.EventsPage();

    public Uri BackendAddress => (world?.Backend ?? sharedBackend)!.Address;

    /// <summary>Lets each frame begin with the same chance: then what comes by lot looks alike in all runs, however many frames a wait takes.</summary>
    public bool DrawsAlike { get; init; }

    /// <summary>What the game has asked of the system since its last start: addresses to open, the clipboard.</summary>
    public KeptActions Actions { get; private set; } = new();

    /// <summary>The time of all its frames.</summary>
    public double SecondsPlayed { get; private set; }

    /// <summary>Whether the game has asked to end.</summary>
    public bool HasQuit { get; private set; }

    public static Vector2 Middle => new(Screen.Width / 2f, Screen.Height / 2f);

    /// <summary>Whether the loading screen is gone. Until the start is done no service is asked for: that would start it out of turn.</summary>
    public static bool IsUncovered => Game.IsUncovered;

    /// <summary>It answers the question of consent by itself, unless a tour takes that setting away before its first frame.</summary>
    public static Platform.Ads.LocalMediationSdk AdsSdk => (Platform.Ads.LocalMediationSdk)IMediationSdk.Find();

    private static string GameFolder => Path.GetDirectoryName(PersistentData.Folder)!;

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            UtcNow += TimeSpan.FromSeconds(1 / 60d);
            SecondsPlayed += 1 / 60d;
            if (DrawsAlike) Chance.Shared.Reseed(1);
            Looks.NextFrame(host!);
            if (beginning.IsFaulted && !errors.IsDeaf) beginning.GetAwaiter().GetResult();
        }
    }

    public void Seconds(double seconds) => Frames((int)Math.Ceiling(seconds * 60));

    /// <summary>Lets frames go by until the condition holds, and tells what is on the screen if it never does.</summary>
    public void Until(Func<bool> condition, double seconds = LongestWait, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var begun = Stopwatch.GetTimestamp();
        for (var frame = 0; !condition(); frame++)
        {
            // Frames take no time, and would run away from whatever another thread has to do for them, on a crowded machine most of all.
            if (frame > 120) Thread.Sleep(frame > 900 ? 10 : 1);
            if (frame > seconds * 60 && (Network.Waiting + Jobs.UnderWay == 0 || Stopwatch.GetElapsedTime(begun) > LongestWork)) throw Failure($"Waited {seconds} s in vain for {what}.");
            Frames();
        }
    }

    /// <summary>Waits until the thing is on the screen.</summary>
    public Node See(string thing, double seconds = LongestWait)
    {
        Until(() => Sight.Shows(thing), seconds, $"'{thing}'");
        return Sight.Find(thing).First();
    }

    public void WaitUntilGone(string thing) => Until(() => !Sight.Shows(thing), what: $"'{thing}' to go");

    /// <summary>Waits until the thing is at rest and nothing covers it, and taps it.</summary>
    public void Tap(string thing) => TapUnhurried(Reach(() => Sight.Find(thing), $"'{thing}'"));

    /// <inheritdoc cref="Tap(string)"/>
    public void Tap(Node node) => TapUnhurried(Reach(() => [node], node.Path));

    /// <summary>Taps whatever lies at that point of the screen.</summary>
    public void Tap(Vector2 at)
    {
        Touch(at, TouchPhase.Began);
        Touch(at, TouchPhase.Ended);
        lastTap = (at, SecondsPlayed);
        Frames();
    }

    public void DoubleTap(string thing) => DoubleTap(Reach(() => Sight.Find(thing), $"'{thing}'"));

    public void DoubleTap(Vector2 at)
    {
        Tap(at);
        Frames(4);
        Tap(at);
    }

    /// <param name="from">Where the button goes down.</param>
    /// <param name="to">Where it is let go.</param>
    /// <param name="seconds">How long the way takes.</param>
    /// <param name="rest">How long the pointer stands still before it lets go; without that it flings.</param>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.3, double rest = 0.15)
    {
        var steps = Math.Max(1, (int)(seconds * 60));
        Touch(from, TouchPhase.Began);
        for (var step = 1; step <= steps; step++) Touch(Vector2.Lerp(from, to, step / (float)steps), TouchPhase.Moved);
        Seconds(rest);
        Touch(to, TouchPhase.Ended);
        Frames();
    }

    /// <summary>One frame of the left button, for gestures of one's own.</summary>
    public void Touch(Vector2 at, TouchPhase phase)
    {
        Input.ReportPointer(at);
        Input.Report(0, at, phase);
        Frames();
    }

    /// <summary>Turns the wheel notch by notch; away from the player is positive.</summary>
    public void Wheel(Vector2 at, int notches)
    {
        Input.ReportPointer(at);
        for (var i = 0; i < Math.Abs(notches); i++)
        {
            Input.ReportWheel(new Vector2(0, Math.Sign(notches)));
            Frames(3);
        }
    }

    public void Press(Key key)
    {
        Input.ReportKey(key);
        Frames(2);
    }

    /// <summary>The window loses the focus and gets it again.</summary>
    public void ComeBackToWindow()
    {
        host!.Loop.NotifyFocus(false);
        Frames();
        host.Loop.NotifyFocus(true);
        Frames();
    }

    public void Type(string text)
    {
        Input.ReportText(text);
        Frames();
    }

    /// <summary>The player has pulled at the window's edge, to a size such as "1920x1080".</summary>
    public void Resize(string size)
    {
        Screen.Fit(Parse($"--size {size}").Profile);
        Frames();
    }

    /// <summary>Draws the screen, for the tour's sheet.</summary>
    public void Picture(string caption)
    {
        // What nobody will look at is drawn all the same, though small: drawing can fail too.
        var scale = (SheetFolder is null ? 0.1f : Screen.Width > Screen.PhoneWidth ? 0.5625f : 0.5f) * DeviceProfile.Phone.Height / Screen.Height;
        pictures.Add((caption, Looks.Capture((int)(Screen.Width * scale), (int)(Screen.Height * scale))));
    }

    /// <summary>Puts a picture that the game has made on the tour's sheet.</summary>
    public void Picture(string caption, byte[] png) => pictures.Add((caption, png));

    /// <summary>Errors that hold this text belong to the tour.</summary>
    public void Excuse(string part) => excused.Add(part);

    /// <summary>The errors that were logged and not asked for yet. They no longer fail the tour: that is now up to the caller.</summary>
    public List<string> TakeErrors()
    {
        var taken = errors.Errors.Where(error => !excused.Exists(error.Contains)).Distinct().ToList();
        excused.AddRange(taken);
        return taken;
    }

    /// <summary>Closes the window and starts again from the same data folder.</summary>
    /// <param name="otherArguments">In place of those of the last start, such as another game.</param>
    /// <param name="later">The time in between.</param>
    public void Restart(string? otherArguments = null, TimeSpan later = default)
    {
        Close();
        UtcNow += later;
        Open(arguments = otherArguments ?? arguments);
    }

    /// <summary>Ends the game without a word, so that only what is on the disk by now is kept, and starts it again.</summary>
    public void KillAndRestart() => RestartFrom(KeepDisk());

    /// <summary>Copies what a kill at this moment would leave, for <see cref="RestartFrom"/>.</summary>
    public string KeepDisk()
    {
        var kept = Path.Combine(folder, $"kept-{Guid.NewGuid()}");
        foreach (var file in Directory.EnumerateFiles(GameFolder, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".part", StringComparison.Ordinal)))
            Files.Write(Path.Combine(kept, Path.GetRelativePath(GameFolder, file)), ReadNow(file));
        return kept;

        // The game may shorten it meanwhile.
        static ReadOnlySpan<byte> ReadNow(string file)
        {
            using var stream = File.OpenRead(file);
            var content = new MemoryStream();
            stream.CopyTo(content);
            return content.GetBuffer().AsSpan(0, (int)content.Length);
        }
    }

    public void RestartFrom(string keptDisk)
    {
        var game = GameFolder;
        Close(isKilled: true);
        Files.DeleteFolder(game);
        Directory.Move(keptDisk, game);
        Open(arguments);
    }

    /// <summary>Closes the game and goes on with somebody else's phone, which uses the same backend. "first" leads back.</summary>
    public void SwitchTo(string installation, string otherArguments = "")
    {
        Close();
        sharedBackend ??= LocalBackend.Start(LocalWorld.BackendOf(Parse(arguments), () => UtcNow));
        Open(arguments = $"{otherArguments} --data {Path.Combine(folder, installation)} --backend {sharedBackend.HostAndPort} --keys {Path.Combine(DataFolder, "keys.json")}");
    }

    public void Dispose()
    {
        try
        {
            WriteSheet();
            Close();
        }
        catch (Exception exception) when (UnexcusedErrors() is { Length: > 0 } earlier)
        {
            throw new InvalidOperationException($"The game could not be closed after these errors:\n{earlier}", exception);
        }
        finally
        {
            Stop(sharedBackend);
            errors.Dispose();
            Log.Shown = LogLevel.Plain;
            HeadlessHost.DeleteAfterWork(folder);
        }

        // A failure that is on its way has told them, and would be lost behind this one.
        if (!hasFailed && UnexcusedErrors() is { Length: > 0 } logged) Assert.Fail($"The tour logged errors:\n{logged}");
    }

    private Options Parse(string line) => Options.Parse(["--data", DataFolder, "--light", .. line.Split(' ', StringSplitOptions.RemoveEmptyEntries)]);

    private void Open(string line)
    {
        var options = Parse(line);
        var settings = Desktop.Game.SettingsOf(options);
        host = WindowHost.Open(settings with { IsUnseen = true, WindowSize = options.Size ?? (108, 192), Language = settings.Language ?? "en" })!;
        var clock = host.Loop.Clock;
        (clock.Calendar, clock.RealTime) = (() => UtcNow, () => clock.UnscaledNow);
        SystemActions.Current = Actions = new KeptActions();
        HasQuit = false;
        host.Loop.QuitRequested += () => HasQuit = true;
        greetings.KeepOthersAway();
        beginning = Desktop.Game.Begin(host, options, opened => world = opened);
        if (!beginning.IsFaulted && options.Art is null) AdsSdk.Settings.AutomaticConsent = true;
    }

    private void Close(bool isKilled = false)
    {
        if (host is null) return;

        try
        {
            // Who is killed sends nothing to the backend either.
            if (!isKilled) host.End();
            // A process would end here. This one goes on, so the application has to let go of all that is static.
            if (ApplicationRunner.Running is not { } application) return;

            (errors.IsDeaf, ObjectsTracker.IsVerifying) = (true, false);
            var stop = application.Stop();
            Until(() => stop.IsCompleted, seconds: 120, "the application to stop");
            stop.GetAwaiter().GetResult();
        }
        finally
        {
            host.Dispose();
            host = null;
            // Work that failed because its application was gone must not be heard of by the next one.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            // Nor what it logged at its end: the console of the next one shows what was logged before it.
            OVL.ClearCache();
            (errors.IsDeaf, ObjectsTracker.IsVerifying) = (false, true);
            Stop(world?.Backend);
        }
    }

    private static void Stop(LocalBackend? backend) => Task.Run(() => backend?.DisposeAsync().AsTask() ?? Task.CompletedTask).Wait();

    /// <summary>What has come in the place of the last thing is looked at first: faster would be a double click.</summary>
    private void TapUnhurried(Vector2 at)
    {
        if (Vector2.Distance(at, lastTap.Place) <= PointerInput.DragThreshold) Seconds(Math.Max(0, lastTap.Time + 0.5 - SecondsPlayed));
        Tap(at);
    }

    private Vector2 Reach(Func<IEnumerable<Node>> find, string what)
    {
        Vector2? last = null, now = null;
        Until(() =>
        {
            (last, now) = (now, find().Select(Sight.PlaceToTap).FirstOrDefault(static place => place is not null));
            return now is { } at && last is { } before && Vector2.Distance(at, before) < 1;
        }, what: $"{what} to be at rest with nothing above it");
        return now!.Value;
    }

    private string UnexcusedErrors() => string.Join('\n', errors.Errors.Where(error => !excused.Exists(error.Contains)).Distinct().Take(8));

    private TimeoutException Failure(string what)
    {
        hasFailed = true;
        Picture("where it failed");
        return new TimeoutException($"{what}\n{UnexcusedErrors()}\nOn the screen:\n{Sight.Describe()}");
    }

    private void WriteSheet()
    {
        if (SheetFolder is null || pictures.Count == 0) return;

        // The rows of a theory have one name, and differ in their arguments.
        var file = string.Join('-', ["tour", name, .. arguments.Split(" --data")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(static word => word.All(char.IsLetter))]);
        Files.Write(Path.Combine(SheetFolder, file + ".png"), Looks.MakeSheet(pictures, columns: pictures.Count is 5 or 6 ? 3 : 4));
        Files.DeleteFolder(Path.Combine(SheetFolder, file));
        for (var i = 0; i < pictures.Count; i++) Files.Write(Path.Combine(SheetFolder, file, $"{i + 1:00}.png"), pictures[i].Png);
    }
}
