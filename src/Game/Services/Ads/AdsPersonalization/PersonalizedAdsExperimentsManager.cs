/*
 * Counts ended ads and skipped offers in stored values, and exposes a record of when an agreement
 * was shown. Initialize creates the stored values and subscribes to the end of ads, so it has to
 * run before the other members are used. The record converts itself to JSON and back for storage.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Keeps the counts by which a question about personalised ads could be timed.</summary>
public sealed class PersonalizedAdsExperimentsManager : Singleton<PersonalizedAdsExperimentsManager>
{
    private PrefsValue<int> displayedAds = null!;
    private PrefsValue<int> skippedOffers = null!;
    private PrefsValue<DisplayedAgreementInfo> agreement = null!;

    public DisplayedAgreementInfo DisplayedAgreementInfo => agreement.Value;

    /// <summary>
    /// Hides the base method of that name instead of overriding it, so a call through the base type
    /// does not get here.
    /// </summary>
    public new void Initialize()
    {
        displayedAds = new("PersonalizedAds_DisplayedAdsCounter", 0);
        skippedOffers = new("PersonalizedAds_SkippedOfferCounter", 0);
        var hadChanceToAgree = new PrefsValue<bool>("PersonalizedAds_HadUserChanceToAgree", false);
        // The separate flag feeds the default. If no record is stored and the flag is true, the
        // record starts as displayed, with both counts at 0 and the earliest date.
        agreement = new("PersonalizedAds_DisplayedAgreementInfo", new DisplayedAgreementInfo { WasAnyTimeDisplayed = hadChanceToAgree.Value });
        GetDependency<IAdsStateChange>().OnAnyAdEnded += CreateHandler(() => displayedAds.Value++);
    }

    public void OnSkippedOffer() => skippedOffers.Value++;
}

/// <summary>When the question was last put, and how the counts stood then.</summary>
public readonly record struct DisplayedAgreementInfo(bool WasAnyTimeDisplayed, int WatchedAdCount, int SkippedOfferCount, DateTime DisplayedTime)
    : IJSONParseable<DisplayedAgreementInfo>
{
    private const string WasDisplayedKey = "was_any_time_displayed";
    private const string WatchedKey = "watched_ad_count";
    private const string SkippedKey = "skipped_offer_count";
    private const string TimeKey = "displayed_time";

    /// <summary>
    /// Writes the record out, despite its name. The time becomes whole milliseconds since year 1,
    /// at 10,000 ticks each: 25,000 ticks are written as 2 and come back as 20,000.
    /// </summary>
    public JsonNode Parse() => new JsonObject
    {
        [WasDisplayedKey] = WasAnyTimeDisplayed,
        [WatchedKey] = WatchedAdCount,
        [SkippedKey] = SkippedOfferCount,
        [TimeKey] = DisplayedTime.Ticks / TimeSpan.TicksPerMillisecond,
    };

    /// <summary>
    /// Returns a new record and leaves the one it is called on unchanged. Text that cannot be read
    /// gives the default: not displayed, zero counts, earliest date.
    /// </summary>
    public DisplayedAgreementInfo FillWithParsedData(string data)
    {
        try
        {
            var json = JsonNode.Parse(data);
            return new(json[WasDisplayedKey].AsBool, json[WatchedKey].AsInt, json[SkippedKey].AsInt, DateTime.MinValue.AddMilliseconds(json[TimeKey].AsLong));
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            return default;
        }
    }
}
