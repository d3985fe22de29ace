using Orvane.Engine.Json;
using static Orvane.Services.FallbackKeys;

namespace Orvane.Services;

public interface IFallbackAnalyticsLogger : IDisposable
{
    void LogToAnalytics(JsonNode data, int previousPlayerLevel, bool changesWasApplied, long applyTimeMS);
}

/// <summary>Reports what a backup has given back; of one that was not applied, only what is new since the last report.</summary>
public class DataAnalyticsLogger : OrvaneObject, IFallbackAnalyticsLogger
{
    private const int EntriesInAPart = 30;

    private readonly PrefsValue<string> lastLogged = new("FallbackCloudLastLoggedData", "{}");

    public void LogToAnalytics(JsonNode data, int previousPlayerLevel, bool changesWasApplied, long applyTimeMS)
    {
        var eventID = Guid.NewGuid().ToString();
        if (changesWasApplied) GetDependency<ICrashReporterLogger>().LogException("New fallback cloud data applied");
        JsonNode.TryParse(lastLogged.Value, out var last);
        var news = changesWasApplied ? data : Difference(data, last);
        lastLogged.Value = data.ToString();

        Cloud.Fallback.DataAppliedTime.LogEvent(eventID, applyTimeMS, changesWasApplied);
        if (news[Level].AsInt > previousPlayerLevel)
            Cloud.Fallback.LevelUpdatedFromFallback.LogEvent(eventID, previousPlayerLevel, news[Level].AsInt, changesWasApplied);
        foreach (var (name, part, isLast) in InParts(news[Categories]))
            Cloud.Fallback.CategoriesUpdatedFromFallback.LogEvent(eventID, name, part, isLast, changesWasApplied);
        foreach (var (name, part, isLast) in InParts(news[Arts]))
            Cloud.Fallback.ArtsUpdatedFromFallback.LogEvent(eventID, name, part, isLast, changesWasApplied);
    }

    /// <summary>The members, at any depth, that the last report lacked or had with another value.</summary>
    private static JsonObject Difference(JsonNode current, JsonNode last)
    {
        JsonObject news = [];
        foreach (var key in current.Keys)
        {
            if (!last.Has(key) || current[key].Value != last[key].Value) news[key] = current[key];
            else if (Difference(current[key], last[key]) is { Count: > 0 } deeper) news[key] = deeper;
        }

        return news;
    }

    private static IEnumerable<(string Name, JsonObject Part, bool IsLast)> InParts(JsonNode entries)
    {
        var chunks = entries.Keys.Chunk(EntriesInAPart).ToList();
        foreach (var (place, keys) in chunks.Index())
        {
            JsonObject part = [];
            foreach (var key in keys) part[key] = entries[key];
            yield return ($"part_{place + 1}", part, place == chunks.Count - 1);
        }
    }
}
