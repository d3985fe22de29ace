/*
 * Sends the exit information under the category name alone, with null for action and label, by
 * calling Send directly.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Why earlier runs ended.</summary>
public sealed class HistoricalExitInfo : AnalyticsCategory<HistoricalExitInfo>
{
    public static void LogEvent(JsonNode json) => Send(null, null, [("historicalExitInfo", json)]);
}
