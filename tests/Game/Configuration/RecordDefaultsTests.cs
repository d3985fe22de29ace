using System.Text.RegularExpressions;
using Orvane.Configuration;

namespace Orvane.Game.Tests.Configuration;

public class RecordDefaultsTests
{
    [Fact]
    public void Without_remote_values_every_record_has_its_built_in_values()
    {
        using var game = new TestGame();
        var sources = new TestSources();
        TestSources.ReplaceAssets(
            ("DBs/CommonSettingsDB", """{"type":"CommonSettingsDB","validSchemePrefixes":["s"],"validDeepLinkPrefixes":["w"],"notificationTitle":"t"}"""),
            ("DBs/CountryTiersDB", """{"type":"CountryTiersDB","tier1":{"countriesCodesAndroid":["FR"],"countriesCodesIOS":["DE"]}}"""),
            ("DBs/SkusMenuTabDefinition", """{"type":"SkusMenuTabDefinition","availableTabs":[{"tabName":"a","subTabs":[{"subTabName":"b","tabType":"Daily"}]}]}"""),
            ("DBs/SocialLinksUrlsDefinition", """{"type":"SocialLinksUrlsDefinition","availableLinks":["Email"]}"""),
            ("DBs/AvailableCrossPromoOffersDB", """{"type":"AvailableCrossPromoOffersDB","offers":[{"placementType":"HomeTab","offerList":["InstallBonusSmallTile"]}]}"""),
            ("DBs/OrvaneAdSettingsDB", """{"type":"OrvaneAdSettingsDB","settings":{"orvaneAdUrl":"u","downloadTextInfo":"d","gameplayToPromote":"Jigsaw"}}"""),
            ("DBs/OrvaneInterstitialContentDB", """{"type":"InterstitialContentDB","contentDefinitions":[{"screenId":"one"},{"screenId":"two","topImageTexturePath":"p"}]}"""),
            ("GiftGrantConfiguration", """{"type":"GiftGrantConfiguration","decryptKey":"k","giftsVersionSupported":2,"gameID":[{"SKU":"PelmoraColoring","gameId":"g"}]}"""));
        var configurator = sources.Build();

        var records = typeof(Configurator).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IConfig)))
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            // The prices are there to be changed.
            .Select(type => $"{type.Name} {Regex.Replace(configurator.Describe(type), @"(Collection(Item)?Price"":)\d+", "$1…")}");

        Assert.Equal(ReadExpected(), records);
        Assert.DoesNotContain("all as expected", sources.Reports);
    }

    private static string[] ReadExpected()
    {
        using var file = new StreamReader(typeof(RecordDefaultsTests).Assembly.GetManifestResourceStream("RecordDefaults.txt")!);
        return file.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }
}
