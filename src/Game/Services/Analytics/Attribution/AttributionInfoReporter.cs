/*
 * Turns an attribution result into one analytics event, labelled by whether a campaign was found.
 * A backend answer is sorted by its status, while a bare page name is first dressed up as such an
 * answer, so that both have the same status fields.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Reports whether a campaign has brought this player.</summary>
public sealed class AttributionInfoReporter : OrvaneObject
{
    private const string STATUS_DETECTED = "detected";
    private const string STATUS_NOT_DETECTED = "not_detected";
    private const string NotSet = "not_set";

    [Inject] private readonly IAnalyticsLogger _analyticsLogger = null!;

    public void LogAttributionData(AttributionInfoResponse response)
    {
        // The status text alone decides. Any other status is written to the error log and sends no
        // event.
        if (response.Status is STATUS_DETECTED) Log("Detected", response.ToJson());
        else if (response.Status is STATUS_NOT_DETECTED) Log("NotDetected", response.ToJson());
        else OVL.Error($"OrvaneAttribution - invalid response: {response.StatusCode} - {response.Status}");
    }

    /// <summary>
    /// This always reports a detection: page "summer" gives campaign "summer", an empty name gives
    /// "not_set".
    /// </summary>
    public void LogAttributionDataCampaignOnly(string pageName) => Log("Detected", new JsonObject
    {
        ["ad_group"] = NotSet,
        ["ad_set"] = NotSet,
        ["campaign"] = pageName.IsNullOrEmpty() ? NotSet : pageName,
        ["provider"] = NotSet,
        ["source_type"] = NotSet,
        [AttributionInfoResponse.STATUS_KEY] = STATUS_DETECTED,
        [AttributionInfoResponse.STATUS_CODE_KEY] = 200,
        ["additional_payload"] = JsonScalar.Null,
    }.ToString());

    /// <summary>
    /// The response is an object because one caller passes a JsonNode and the other passes text.
    /// </summary>
    private void Log(string label, object response) =>
        _analyticsLogger.LogEvent("UserSource", "OrvaneAttribution", label, new Dictionary<string, object?> { ["response"] = response }, null);
}
