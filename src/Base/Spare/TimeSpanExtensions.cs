using Orvane.Engine.Json;

namespace Orvane.Commons;

public static class TimeSpanExtensions
{
    /// <summary>Hours, minutes and seconds; whole days and fractions are left out.</summary>
    public static LegacyJsonNode ToJSONHMS(this TimeSpan time)
    {
        var json = new LegacyJsonObject();
        json.SetValue(JSONExtensions.HOURS, time.Hours);
        json.SetValue(JSONExtensions.MINUTES, time.Minutes);
        json.SetValue(JSONExtensions.SECONDS, time.Seconds);
        return json;
    }
}
