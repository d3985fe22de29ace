using Orvane.Bootstrap;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Game.Tests.Bootstrap;

public sealed class StartTimesCacheTests : IDisposable
{
    private const string Times = "CachedInitializationEvent_KEY";

    private sealed class Analytics : IOrvaneAnalytics
    {
        public List<string> Events { get; } = [];

        public void LogEvent(string categoryName, string? actionName, string? labelName, IReadOnlyDictionary<string, object?>? customParameters, IReadOnlyList<AnalyticAdaptersType>? types) =>
            Events.Add($"{labelName} {customParameters?["singleDependenciesTimes"]}");

        public void LogTransaction(string categoryName, string? actionName, string? labelName, float income, IReadOnlyDictionary<string, object?>? customParameters, LogTransactionType transactionType, IReadOnlyList<AnalyticAdaptersType>? types) { }
        public void FlushAllEvents() { }
        public void SetOptOut(bool optOut) { }
        public void BeforeQuit() { }
        public void SetUserID() { }
    }

    public void Dispose()
    {
        StaticInstance<IOrvaneAnalytics>.ResetStatic();
        CachedAnalytics.ResetStatic();
    }

    [Theory]
    [InlineData("""[{"Clock":0.5}]""", """InitializationTimesFromLastAppRun [{"Clock":0.5}]""")]
    [InlineData("", null)]
    [InlineData("no json", null)]
    public void A_start_that_did_not_end_is_reported_by_the_next(string left, string? reported)
    {
        using var game = new TestGame();
        var analytics = new Analytics();
        StaticInstance<IOrvaneAnalytics>.Initialize(analytics);
        new CachedAnalytics().GetCachedEvents();
        Preferences.SetText(Times, left);

        var cache = new AppDependenciesEventsCache();
        cache.AddInitializationEvent("Screen", 0.12345f);
        cache.ClearAndSendCached();
        cache.ClearAndSendCached();
        Assert.Equal(reported is null ? [] : [reported], analytics.Events);

        cache.AddInitializationEvent("Clock", 0);
        const string times = """[{"Screen":0.123},{"Clock":0}]""";
        Assert.Equal(times, Preferences.GetText(Times));
        cache.SendEvents(2);
        Assert.Equal("InitializationTimes " + times, analytics.Events[^1]);

        // On request, while the game runs.
        cache.AddInitializationEvent("Shop", 0.1f);
        Assert.Equal("", Preferences.GetText(Times));
    }
}
