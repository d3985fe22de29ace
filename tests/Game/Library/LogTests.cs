using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Game.Tests.Library;

public class LogTests
{
    [LogModule("ADS")]
    private class Ads : OrvaneObject
    {
        public new OVLObject OVL => base.OVL;
    }

    private sealed class Banner : Ads;

    [Fact]
    public void Entries_carry_the_module_of_their_object()
    {
        using var game = new TestGame();
        using var banner = new Banner();
        banner.OVL.Info("shown");
        banner.OVL.Trace("no module");
        banner.OVL.Assert(1 > 2, "lost");
        OVL.Error("Unknown platform");
        OVL.Debug("plain");
        OVL.Fatal(new InvalidOperationException("broken"));
        Assert.Equal(
        [
            "[ADS] shown", "no module", "Assertion failed: lost", "[Unknown platform] ", "plain",
            "System.InvalidOperationException Message: broken",
        ], OVL.GetCopyCache().Select(log => log.Message));
        Assert.Equal(["stack_trace"], OVL.GetCopyCache()[^1].Parameters!.Keys);
    }

    [Fact]
    public void The_latest_thousand_entries_are_kept_for_sinks_that_come_later()
    {
        using var game = new TestGame();
        for (var i = 1; i <= 1001; i++) OVL.Debug($"{i}");
        List<LogDTO> past = [];
        var sink = new EventSink<LogDTO>(_ => { });
        OVLRegistrar.Register(sink, past.AddRange);
        OVLRegistrar.Unregister(sink);
        Assert.Equal(("2", "1001", 1000), (past[0].Message, past[^1].Message, past.Count));
    }

    [Fact]
    public void An_entry_from_another_thread_arrives_in_the_next_frame_and_says_so()
    {
        using var game = new TestGame();
        var worker = new Thread(() => OVL.Info("module", "from a worker"));
        worker.Start();
        worker.Join();
        Assert.Empty(OVL.GetCopyCache());
        game.Host.Frame();
        Assert.StartsWith("[Message not on Main thread. [Message]: from a worker, [Source]: ", TestGame.Logged(LogSeverity.Error).Single());
        Assert.Equal(["[module] from a worker"], TestGame.Logged(LogSeverity.Info));
    }

    [Theory]
    [InlineData(false, "OVL. Board.Run. x")]
    [InlineData(true, "OVL. Assets/Game/Board.src.Run. x")]
    public void Prefixes_name_the_caller(bool printFilePath, string expected) =>
        Assert.Equal(expected, LogsPrefix.GetLogMessage("x", printFilePath, "Run", "C:/work/Assets/Game/Board.src", 10));

    [Fact]
    public void The_console_shows_an_entry_line_by_line()
    {
        using var game = new TestGame();
        List<string> lines = [];
        Log.Written += Hear;
        var time = new DateTime(2026, 3, 1, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();
        new ConsoleLogSink(style: true).OnLog(new LogDTO(
            "ADS", "boom", new Dictionary<string, object?> { ["key"] = 1 }, LogSeverity.Warning, "Run", "Game/Board.src", 42, hasStyleEnabled: false, time));
        Log.Written -= Hear;
        Assert.Equal(
            ["[OVL] [WARNING] [ADS] boom", "[PARAMETERS] ", "\tkey = 1", "", "[SOURCE] Game/Board.src", "[MEMBER] Run", "[LINE] 42", "[TIME] 03/01/2026 12:00:00"],
            lines);

        void Hear(LogLevel level, string text, Exception? exception) => lines.AddRange(text.Split(Environment.NewLine));
    }

    private sealed class Reporter : OrvaneObject, ICrashReporter, IAnalyticsServiceSdkInitialization
    {
        public List<string> Calls { get; } = [];
        public bool IsReadyToUse { get; set; }
        public OrvaneEventSource OnInitialized { get; set; } = new();

        public void LogException(Exception exception) => Calls.Add(exception.Message);
        public void SetUserId(string userId) => Calls.Add($"user {userId}");
        public void SetCustomKey(string key, string value) => Calls.Add($"{key} = {value}");
    }

    [Fact]
    public void Fatal_entries_and_custom_keys_reach_the_crash_reporter_once_it_is_ready()
    {
        using var game = new TestGame();
        var reporter = new Reporter();
        Orl.AddInterface<ICrashReporter>(reporter);
        Orl.AddInterface<IAnalyticsServiceSdkInitialization>(reporter);
        Orl.AddInterface<IPersistence>(new InMemoryPersistence());
        var cache = new CachedCrashReporter();
        CachedCrashReporter.Initialize(cache);

        using var logger = new CrashReporterLogger();
        using var customKeys = new CrashReporterCustomKeys("GB", "17");
        using var clients = new OrvaneLoggerClients(shouldLogOnConsole: false, logger, customKeys);
        OVL.Fatal("ADS", "early");
        clients.Connect();
        OVL.Error("ADS", "no crash");
        OVL.SetLogCustomKey("early key", "kept");
        logger.SetStartingService("IShop");
        logger.LogLastAppStartInfo();
        Assert.Empty(reporter.Calls);

        reporter.IsReadyToUse = true;
        cache.OnCrashReporterInitialized();
        reporter.OnInitialized.Invoke();
        OVL.SetLogCustomKey("popup", "Shop");
        clients.Disconnect();
        OVL.Fatal("ADS", "late");

        Assert.Equal(["Build_ID = 17", "CountryCode = GB"], reporter.Calls[..2]);
        Assert.Matches(@"^Orvane fatal LogTests Fatal_entries_\w+ \d+ \[ADS\] early$", reporter.Calls[4]);
        Assert.Equal(["early key = kept", "During the last run, the app stopped when starting the service: IShop", "popup = Shop"], reporter.Calls[5..]);
        CachedCrashReporter.ResetStatic();
    }
}
