/*
 * Builds the parameter map of one event. The given names and custom parameters go in first,
 * followed by the running numbers and the times. One generator should serve a whole run, since it
 * holds the run's counter and the time of its first event; the count since installation lives in
 * the preferences and is shared by all generators.
 */
using System.Globalization;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Makes the flat map that sinks receive: an event's names and parameters, its numbers and its times.</summary>
public sealed class EventParametersGenerator
{
    public const string CategoryKey = "category";
    public const string TimeFromAppStartKey = "timeFromAppStart";

    /// <summary>Local times end in "Z" too: the backends expect it.</summary>
    public const string TimeFormat = "yyyy-MM-ddTHH:mm:ss.fffffffZ";

    private const string EventNumberKey = "EventNumberFromAppInstall_KEY";

    private int eventNumberFromAppStart = 1;
    private DateTime? firstEventUtcTime;

    /// <summary>The number that the next event gets.</summary>
    public static int EventNumberFromAppInstall
    {
        // Numbering starts at 1 when nothing is stored yet.
        get => Preferences.GetInt(EventNumberKey, 1);
        set => Preferences.SetInt(EventNumberKey, value);
    }

    /// <exception cref="ArgumentException">A custom parameter has the name of one of the map's own.</exception>
    public Dictionary<string, object?> GetParameters(
        string? categoryName,
        string? actionName,
        string? labelName,
        DateTime eventUtcTime,
        IReadOnlyDictionary<string, object?>? customParameters,
        float? income = null,
        LogTransactionType? transactionType = null)
    {
        var parameters = new Dictionary<string, object?>();
        if (categoryName is not null) parameters.Add(CategoryKey, categoryName);
        if (actionName is not null) parameters.Add("action", actionName);
        if (labelName is not null) parameters.Add("label", labelName);
        if (transactionType is not null) parameters.Add("transactionType", transactionType.ToString());
        if (income is not null) parameters.Add("income", income);
        // Add throws on a duplicate key rather than overwriting it. A custom "action" fails here
        // if an action name was given, before either counter moves.
        foreach (var (key, value) in customParameters ?? Enumerable.Empty<KeyValuePair<string, object?>>()) parameters.Add(key, value);

        // The first event sets the zero point: it gets "0.0000", one 1.5 seconds later gets
        // "1.5000", and one with an earlier time gets a negative value.
        firstEventUtcTime ??= eventUtcTime;
        // The kind is set to UTC so that the offset is looked up for that instant, not for a local
        // time of the same digits. At an offset of two hours, 12:00 becomes 14:00.
        var localTime = eventUtcTime + Device.TimeZone.GetUtcOffset(DateTime.SpecifyKind(eventUtcTime, DateTimeKind.Utc));
        parameters.Add("eventNumberFromAppStart", eventNumberFromAppStart++);
        // Reads the stored number for this event and writes back the next, so the count goes on in
        // later runs.
        parameters.Add("eventNumberFromAppInstall", EventNumberFromAppInstall++);
        parameters.Add("eventTime", eventUtcTime.ToString(TimeFormat, CultureInfo.InvariantCulture));
        parameters.Add("eventLocalTime", localTime.ToString(TimeFormat, CultureInfo.InvariantCulture));
        parameters.Add(TimeFromAppStartKey, (eventUtcTime - firstEventUtcTime.Value).TotalSeconds.ToString("0.0000", CultureInfo.InvariantCulture));
        return parameters;
    }
}
