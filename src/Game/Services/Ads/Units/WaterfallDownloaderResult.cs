/*
 * Holds the outcome of a waterfall walk and turns it into JSON for reporting. WaterfallDownloader
 * adds one SingleAdDownloaderResult per load, marks the winner and wraps them all in a
 * WaterfallDownloaderResult, which builds the JSON array from them.
 */
using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>One load attempt of a walk.</summary>
public sealed record SingleAdDownloaderResult(
    AdProviderType Provider, Optional<string> SubProvider, string PlacementID, string PlacementName, string ResultId,
    bool IsBidding, string AdGroup, bool IsSuccess, float ECPM, float DownloadTime,
    AdNotReadyReason? AdNotReadyReason, string? UnsupportedAdNotReadyReasonMessage)
{
    /// <summary>The walk returned this result, which may be a failure.</summary>
    public bool IsWinner { get; set; }

    public LegacyJsonNode ParseToJSON()
    {
        var json = new LegacyJsonObject();
        json.SafeAdd("provider", Provider);
        // Left out when there is no subprovider, just as isWinningAd is left out for the losers.
        if (SubProvider.TryGetValue(out var subProvider)) json.SafeAdd("subProvider", subProvider);
        json.SafeAdd("placement_id", PlacementID);
        json.SafeAdd("name", PlacementName);
        json.SafeAdd("isBidding", IsBidding);
        json.SafeAdd("adGroup", AdGroup);
        json.SafeAdd("isSuccess", IsSuccess);
        json.SafeAdd("eCPM", ECPM.ToString(CultureInfo.InvariantCulture));
        // The invariant culture keeps the decimal point on every device: 1.23456 becomes "1.235",
        // where a German locale would give "1,235".
        json.SafeAdd("downloadTime", DownloadTime.ToString("0.000", CultureInfo.InvariantCulture));
        json.SafeAdd("adNotReadyReason", StringMethods.GetReadableString(AdNotReadyReason));
        json.SafeAdd("fullAdNotReadyReasonMessage", UnsupportedAdNotReadyReasonMessage.GetReadableString());
        if (IsWinner) json.SafeAdd("isWinningAd", true);
        return json;
    }
}

/// <summary>One whole walk.</summary>
public sealed record WaterfallDownloaderResult(
    string RequestID, string IngamePlacementID, AdType AdType, IReadOnlyList<SingleAdDownloaderResult> Attempts,
    float DownloadTime, string ConfigVersion, string ConfigVariant)
{
    /// <summary>
    /// Built once, in the constructor, so an IsWinner that is set afterwards does not show up here.
    /// </summary>
    public LegacyJsonNode SingleAdDownloadersResultsJSON { get; } = ParseToJSON(Attempts);
    /// <summary>
    /// True if any attempt loaded, whether or not it won, and false for an empty walk.
    /// </summary>
    public bool WasDownloadSuccess => Attempts.Any(attempt => attempt.IsSuccess);

    public static LegacyJsonNode ParseToJSON(IEnumerable<SingleAdDownloaderResult> attempts)
    {
        var json = new LegacyJsonArray();
        foreach (var attempt in attempts) json.Add(attempt.ParseToJSON());
        return json;
    }
}
