namespace Orvane.Services;

/// <summary>The front of analytics: hands each event to the sinks. Events that come before it wait in <see cref="CachedAnalytics"/>.</summary>
public interface IOrvaneAnalytics
{
    /// <param name="types">The sinks that receive the event; none for all.</param>
    void LogEvent(
        string categoryName,
        string? actionName = null,
        string? labelName = null,
        IReadOnlyDictionary<string, object?>? customParameters = null,
        IReadOnlyList<AnalyticAdaptersType>? types = null);

    void LogTransaction(
        string categoryName,
        string? actionName,
        string? labelName,
        float income,
        IReadOnlyDictionary<string, object?>? customParameters,
        LogTransactionType transactionType,
        IReadOnlyList<AnalyticAdaptersType>? types = null);

    /// <summary>Asks the sinks to send what they hold as soon as they can.</summary>
    void FlushAllEvents();

    void SetOptOut(bool optOut);

    void BeforeQuit();

    void SetUserID();
}
