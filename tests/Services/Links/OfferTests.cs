using Orvane.Engine.Json;

namespace Orvane.Services.Tests;

public class OfferTests
{
    private const string Good = """{"target_game_id":"com.orvanedale.jigsaw","offer_type":"BigTileAppOpener","offer_config":{"DescriptionTerm":7}}""";
    private const string OfUnknownType = """{"target_game_id":"com.orvanedale.jigsaw","offer_type":"Balloon"}""";
    private const string OfUnknownGame = """{"target_game_id":"com.example.other","offer_type":"Balloon"}""";
    private const string Home = """{"placement_id":"HomeTab","available_offers":[""";

    [Theory]
    [InlineData(Home + Good + "]}", 200, 1)]
    [InlineData(Home + OfUnknownGame + "," + Good + "]}", 200, 1)]
    [InlineData(Home + OfUnknownType + "," + Good + "]}", 200, 2)]
    [InlineData(Home + Good + "]}," + Home + Good + "]}", 200, 2)]
    [InlineData(Home + "]}", 200, 2)]
    [InlineData("no json", 200, 2)]
    [InlineData(Home + Good + "]}", 500, 2)]
    public void An_answer_is_cached_as_it_comes_and_replaces_the_offers_only_if_it_is_sound(string placements, int status, int offersAfterwards)
    {
        using var world = new LinksWorld();
        var (cached, answer) = ($$"""{"offers":[{{Home}}{{Good}},{{Good}}]}]}""", $$"""{"offers":[{{placements}}]}""");
        var cache = LibraryWorld.Get<ICrossPromoOfferCache>();
        cache.Save(cached);
        world.Host.Network.Answer("get_offer", answer, status);

        var provider = LibraryWorld.Get<ICrossPromoOfferProvider>();
        Assert.True(provider.OffersInitialized);
        world.Host.Seconds(3);

        Assert.Equal(offersAfterwards, provider.GetOffers(PlacementType.HomeTab).GetValueOrDefault([]).Count);
        Assert.Equal(status == 200 ? answer : cached, cache.Load().GetValueOrDefault());
    }

    [Fact]
    public void The_request_names_all_placements_and_only_types_that_can_be_shown()
    {
        using var world = new LinksWorld();
        world.Host.Network.Answer("get_offer", "{}");
        ChangedConfiguration.Set<CrossPromoConfig>(usual => usual with
        {
            AvailableOffers = new Dictionary<PlacementType, IReadOnlyList<OfferType>>
            {
                [PlacementType.HomeTab] = [OfferType.FeaturedGallerySmallTile, OfferType.InstallBonusSmallTile],
            },
        });

        LibraryWorld.Get<ICrossPromoOfferProvider>();

        var placements = JsonNode.Parse(world.Host.Network.Requests.Single(request => request.Address.EndsWith("get_offer")).Text)["available_offers"];
        Assert.Equal(
            ["[]", """[{"offer_type":"InstallBonusSmallTile","required_fields":["InstalButtonTerm","LotusAmountToGet"]}]""", "[]", "[]"],
            placements.Children.Select(placement => placement["offers"].ToString()));
    }

    [Fact]
    public void Fields_that_cannot_be_read_take_their_usual_values()
    {
        using var world = new LinksWorld();
        using var factory = new OfferFactory();

        var micro = factory.CreateDailyAndClaimBonusMicroOffer(Offer(OfferType.DailyAndClaimBonusMicro, ("IsDailyToClaim", " FALSE ")));
        var bonus = factory.CreateBonusClaimSmallTileOffer(Offer(OfferType.BonusClaimSmallTile, ("CoinsAmountToClaim", "12.5"), ("ExpAmountToClaim", " 9")));

        Assert.Equal(new DailyAndClaimBonusOffer(IsDailyToClaim: false, IsBonusToClaim: true, "ActionButtonTermOpen"), micro);
        Assert.Equal(new BonusClaimSmallTileOffer("BonusClaimButtonTerm", 0, 9, IsGalleryToClaim: false), bonus);
        Assert.Null(factory.CreateBigTileAppOpenerOffer(Offer(OfferType.BonusClaimSmallTile)));
    }

    [Fact]
    public void Each_tile_gets_a_known_material_with_its_own_tint()
    {
        using var world = new LinksWorld();
        using var factory = new OfferFactory();

        var (first, second) = (MaterialOf("OfferPictureMaterial", "0.25"), MaterialOf("OfferPictureMaterial", "0.5"));

        Assert.Equal((0.25f, 0.5f), (first!.GetFloat("_TintFactor"), second!.GetFloat("_TintFactor")));
        Assert.Null(MaterialOf("../Materials/BlurMaterial", "0"));

        Engine.Drawing.Material? MaterialOf(string name, string tint) =>
            factory.GetMaterialForOffer(Offer(OfferType.DailyPictureClaimSmallTile, ("ExternalMaterial", name), ("TintFactor", tint)));
    }

    /// <summary>Each field that is not given holds its own name.</summary>
    private static CrossPromoOffer Offer(OfferType type, params (string Name, string Value)[] given)
    {
        var fields = new RequiredFieldsDefinition().RequiredFieldsDefinitions[type].ToDictionary(name => name);
        foreach (var (name, value) in given) fields[name] = value;
        return new CrossPromoOffer { OfferType = type, ApplicationInfo = LinksWorld.Jigsaw, RequiredFields = fields };
    }
}
