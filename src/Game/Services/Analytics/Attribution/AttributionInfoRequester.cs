/*
 * Sends one player's install data to the attribution service and wraps the JSON object that comes
 * back. The requester keeps what belongs to the player, while the parameters bring what belongs to
 * the app and the referrer. An answer is either a response whose fields are read on demand, or
 * null.
 */
using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

public sealed record AttributionInfoRequestParams(
    string AttributionServiceUrl, string AttributionServiceAuthorizationToken, string AppId, string Platform, string Country, string InstallReferrer);

public sealed class AttributionInfoResponse(JsonNode jsonData)
{
    public const string STATUS_CODE_KEY = "status_code";
    public const string STATUS_KEY = "status";

    public int StatusCode => jsonData[STATUS_CODE_KEY].AsInt;
    public string Status => jsonData[STATUS_KEY].Value;

    /// <summary>
    /// Going through text gives the caller a tree of its own, so changes to it do not reach this
    /// response.
    /// </summary>
    public JsonNode ToJson() => JsonNode.Parse(jsonData.ToString());
}

/// <summary>The request to the attribution service, for one player.</summary>
public sealed class AttributionInfoRequester(string userID, DateTime installDate)
{
    public async Task<AttributionInfoResponse?> Request(AttributionInfoRequestParams parameters)
    {
        // The install date goes as a day without a time, in the invariant culture, so the device's
        // calendar does not alter it.
        var response = await new WebRequest(parameters.AttributionServiceUrl)
        {
            Headers = [new("Authorization", $"token {parameters.AttributionServiceAuthorizationToken}")],
            Query =
            [
                new("app_id", parameters.AppId),
                new("platform", parameters.Platform),
                new("country", parameters.Country),
                new("install_date", installDate.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)),
                new("install_referrer", parameters.InstallReferrer),
                new("user_id", userID),
            ],
        }.Send();
        // A successful request is not enough: broken JSON, or valid JSON such as an array, also
        // ends in the warning and null.
        if (response.IsSuccess && JsonNode.TryParse(response.Text, out var json) && json.IsObject) return new AttributionInfoResponse(json);

        // Playing without a network is nothing wrong.
        OVL.Warning($"OrvaneAttribution - Could not retrieve attribution info. Error: {(response.IsSuccess ? "the answer is no object" : response.Error)}");
        return null;
    }
}
