/*
 * Translates sink and transaction names into enum values and passes the call on to the analytics
 * service through CachedAnalytics. AnalyticsRegistration calls it with the texts it finds on event
 * marks, so those need no enum types of their own.
 */
namespace Orvane.Services;

/// <summary>Logs events whose sinks and kinds are given by name, as the marks on event properties give them.</summary>
public interface IAnalyticsLogger
{
    void LogEvent(
        string? categoryName, string? actionName, string? labelName, IReadOnlyDictionary<string, object?>? parameters, string[]? analyticAdapters);

    void LogTransaction(
        string? categoryName, string? actionName, string? labelName, float income, string transactionType,
        IReadOnlyDictionary<string, object?>? parameters, string[]? analyticAdapters);

    void SetUserID();
}

/// <inheritdoc cref="IAnalyticsLogger"/>
public class AnalyticsLogger(CachedAnalytics cachedAnalytics) : IAnalyticsLogger
{
    /// <summary>
    /// Looked up inside the actions given to Invoke, so the instance has to exist when an action
    /// runs, not when the event is logged.
    /// </summary>
    private static IOrvaneAnalytics Analytics => StaticInstance<IOrvaneAnalytics>.Instance!;

    public void LogEvent(
        string? categoryName, string? actionName, string? labelName, IReadOnlyDictionary<string, object?>? parameters, string[]? analyticAdapters)
    {
        var types = ToTypes(analyticAdapters);
        cachedAnalytics.Invoke(() => Analytics.LogEvent(categoryName!, actionName, labelName, parameters, types));
    }

    public void LogTransaction(
        string? categoryName, string? actionName, string? labelName, float income, string transactionType,
        IReadOnlyDictionary<string, object?>? parameters, string[]? analyticAdapters)
    {
        // Parsed before Invoke, so a wrong name throws at the caller and not later inside the
        // action. The match is case-sensitive.
        var type = Enum.Parse<LogTransactionType>(transactionType);
        var types = ToTypes(analyticAdapters);
        cachedAnalytics.Invoke(() => Analytics.LogTransaction(categoryName!, actionName, labelName, income, parameters, type, types));
    }

    public void SetUserID() => cachedAnalytics.Invoke(() => Analytics.SetUserID());

    /// <summary>
    /// Null stays null and is not turned into an empty list, so the service can tell the two apart.
    /// </summary>
    private static List<AnalyticAdaptersType>? ToTypes(string[]? names) => names is null ? null : [.. names.Select(Enum.Parse<AnalyticAdaptersType>)];
}
