/*
 * Tests how a mediation document is parsed, refused and filtered. Read turns short texts in single
 * quotes into JSON and builds the document with a decoder that changes nothing. Broken texts must
 * throw with a telling message, and good ones are then reduced to the providers that have been
 * initialized.
 */
using Orvane.Engine.Json;
using Document = Orvane.Services.Mediation.MediationConfig;

namespace Orvane.Services.Tests;

public sealed class MediationConfigTests : IDisposable
{
    private const string Good = "{'provider':'max','placement_id':'good','ecpm':'2.5'}";
    private const string Unknown = "{'provider':'elsewhere','placement_id':'x','weight':1}";

    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", "JsonData is null or empty")]
    [InlineData("{'version':'1','ad_ty", "Cannot parse")]
    [InlineData("{}", "Cannot read version")]
    [InlineData("{'version':1,'ad_types':{}}", "No interstitials defined")]
    [InlineData("{'version':1,'ad_types':{'interstitial':{'a':[]}}}", "No rewarded videos defined")]
    [InlineData("{'version':1,'ad_types':{'interstitial':{}}}", "No waterfalls")]
    [InlineData("{'version':1,'bidding_ad_types':{'interstitial':" + Unknown + "}}", "elsewhere - not supported")]
    public void A_broken_document_is_refused_with_its_reason(string text, string reason) =>
        Assert.Contains(reason, Assert.ThrowsAny<Exception>(() => Read(text)).Message);

    /// <summary>
    /// One unknown provider costs a whole "entries" group, so "lost" goes although its own provider
    /// is max. Names match in any case, and an ecpm of 250 is read as 0. The "ad mob" entry is
    /// dropped because only Max is passed as initialized.
    /// </summary>
    [Theory]
    [InlineData(Unknown + "," + Good, "good 2.5")]
    [InlineData("{'entries':[{'provider':'max','placement_id':'lost','weight':1}," + Unknown + "]}," + Good, "good 2.5")]
    [InlineData("{'provider':'MAX','placement_id':'dear','ecpm':250}", "dear 0")]
    [InlineData("{'provider':'ad mob','placement_id':'not started'}," + Good, "good 2.5")]
    public void A_waterfall_keeps_what_can_be_used(string entries, string kept)
    {
        // The empty interstitial waterfall has to be there, since a document without interstitials
        // is refused before the rewarded videos matter.
        var config = Read("{'version':1,'ad_types':{'interstitial':{'a':[]},'REWARDED VIDEO':{'w':[" + entries + "]}}}")
            .GetFilteredMediationConfigWithOnlyInitializedProviders([AdProviderType.Max]);

        var placement = Assert.Single(config.GetAdPlacements(AdType.RewardedVideo, "w").WaterfallPlacements);
        // The invariant format keeps the dot in "2.5" on machines whose culture writes a comma.
        Assert.Equal(kept, FormattableString.Invariant($"{placement.PlacementID} {placement.ECPM}"));
    }

    private static Document Read(string text) => new(text.Replace('\'', '"'), new PlainDecoder(), new PluginConfig(), isAndroid: true);

    private sealed class PlainDecoder : IJSONDecoder
    {
        public JsonNode Get(JsonNode json, string key) => json[key];
    }
}
