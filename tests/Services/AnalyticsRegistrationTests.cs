namespace Orvane.Services.Tests;

public class AnalyticsRegistrationTests
{
    private interface IShop
    {
        [LogTransaction("Transaction", "Shop", "AdImpressionRevenue", ["currency"])]
        OrvaneEventSource<float, string> OnBought { get; set; }
    }

    private sealed class Shop : IShop
    {
        public OrvaneEventSource<float, string> OnBought { get; set; } = new();

        [LogEvent("Shop", "Opened", "Menu", ["tab", "count"], ["Micro"])]
        public OrvaneEventSource<string, int> OnOpened { get; set; } = new();

        [LogEventOneTime("Shop", "Closed")]
        public OrvaneEventSource OnClosed { get; set; } = new();

        [LogEvent("Shop", "Broken", ["one", "two"])]
        public OrvaneEventSource<int> OnBroken { get; set; } = new();
    }

    private sealed class Logger : IAnalyticsLogger
    {
        public List<string> Logged { get; } = [];

        public void LogEvent(string? categoryName, string? actionName, string? labelName, IReadOnlyDictionary<string, object?>? parameters, string[]? analyticAdapters) =>
            Logged.Add($"{categoryName}/{actionName}/{labelName} {Describe(parameters)} {analyticAdapters?[0]}".TrimEnd());

        public void LogTransaction(string? categoryName, string? actionName, string? labelName, float income, string transactionType, IReadOnlyDictionary<string, object?>? parameters, string[]? analyticAdapters) =>
            Logged.Add($"{categoryName}/{actionName} {income} {transactionType} {Describe(parameters)}");

        public void SetUserID() { }

        private static string Describe(IReadOnlyDictionary<string, object?>? parameters) => string.Join(' ', parameters!.Select(entry => $"{entry.Key}={entry.Value}"));
    }

    [Fact]
    public void Marked_events_are_logged_with_their_arguments_by_name()
    {
        using var game = new TestGame();
        var logger = new Logger();
        using var registration = new AnalyticsRegistration(logger, OrvaneObjectRepository.Build([typeof(Shop).Assembly]));
        var (first, second) = (new Shop(), new Shop());
        foreach (var shop in new[] { first, second }) registration.Register(typeof(Shop), shop);

        first.OnOpened.Invoke("coins", 3);
        second.OnBought.Invoke(0.5f, "EUR");
        first.OnClosed.Invoke();
        second.OnClosed.Invoke();
        Assert.Equal(["Shop/Opened/Menu tab=coins count=3 Micro", "Transaction/Shop 0.5 AdImpressionRevenue currency=EUR", "Shop/Closed/"], logger.Logged);

        var failure = Assert.Throws<EventBadParametersException>(() => first.OnBroken.Invoke(1));
        Assert.Equal("Incorrect amount of parameters in event Shop.Broken.", failure.Message);
    }
}
