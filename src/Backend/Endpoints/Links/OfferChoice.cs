using System.Globalization;
using System.Text.Json.Nodes;

namespace Orvane.Backend;

/// <summary>The last time that a player has done something of a kind in a game.</summary>
internal sealed record PlayerActivity(string GameId, string Type, DateTime Time, JsonNode Details);

/// <summary>Chooses one offer of each sister game for each placement, among the types that the asking game can show there.</summary>
internal sealed class OfferChoice(
    string askingGame, JsonNode question, List<PlayerActivity> activities, int journeyLevel, DateTime now, Func<int> installBonus, Func<string, int> gift)
{
    /// <summary>Among the details of an activity: where the player stood in the journey.</summary>
    public const string JourneyLevel = "journey_level";

    private const string IdPrefix = "com.orvanedale.";

    /// <summary>The gradient of each game's tiles: its light pair, then its dark pair.</summary>
    private static readonly (string Name, string[] Colors)[] Games =
    [
        ("diamond", ["#E3D5F2", "#F7D2D1", "#462F61", "#5A2F4E"]),
        ("jigsaw", ["#FBD9A8", "#F7D2D1", "#194A57", "#462F61"]),
        ("crossstitch", ["#CFE6EA", "#D9DDF5", "#194A57", "#2D3A66"]),
        ("blockjigsaw", ["#DCEBC8", "#FBE3B8", "#24503C", "#194A57"]),
        ("coloring", ["#FBE3CF", "#F4C7B3", "#4A3A57", "#2E2438"]),
    ];

    public JsonObject Answer() => new() { ["offers"] = new JsonArray([.. (question["available_offers"]?.AsArray() ?? []).Select(Fill)]) };

    private JsonNode Fill(JsonNode? placement)
    {
        var name = (string?)placement?["placement_id"];
        var asked = (placement?["offers"]?.AsArray() ?? []).OfType<JsonNode>().ToList();
        // The place after a picture shows only the first offer, so there games and types take turns by the day.
        var sisters = Games.Where(game => IdPrefix + game.Name != askingGame).ToList();
        var first = name == "ArtFinishPopup" ? now.DayOfYear : 0;
        var offers = new JsonArray();
        for (var i = 0; i < sisters.Count && asked.Count > 0; i++)
        {
            var (game, colors) = sisters[(first + i) % sisters.Count];
            var fitting = asked.Where(offer => Fits((string?)offer["offer_type"], game)).ToList();
            if (fitting.Count == 0) continue;

            var chosen = fitting[(first + i) % fitting.Count];
            var type = (string?)chosen["offer_type"];
            var fields = new JsonObject();
            foreach (var field in (chosen["required_fields"]?.AsArray() ?? []).Select(field => (string?)field ?? ""))
                fields[field] = ValueOf(field, type, game, colors);
            // The games do not ask for this one's action, and would open where the player has left them.
            if (type == "FeaturedGalleryBigTile") fields["Action"] = "OpenTab/Collections";
            offers.Add(new JsonObject { ["target_game_id"] = IdPrefix + game, ["offer_type"] = type, ["offer_config"] = fields });
        }

        return new JsonObject { ["placement_id"] = name, ["available_offers"] = offers };
    }

    private bool Fits(string? type, string game) => type switch
    {
        "InstallBonusSmallTile" => !IsInstalled(game),
        "BonusClaimSmallTile" => IsInstalled(game) && IsBonusReady(game),
        _ => true,
    };

    private string ValueOf(string field, string? type, string game, string[] colors) => field switch
    {
        "ActionButtonTermOpen" or "ActionButtonTermClaim" or "ActionButtonTermClaimDaily" or "BonusClaimButtonTerm" => "Common/open",
        // The large tile has this one term only.
        "ActionButtonTermDownload" when type == "BigTileAppOpener" && IsInstalled(game) => "Common/open",
        "ActionButtonTermDownload" or "ActionButtonTermDownloadDaily" or "InstalButtonTerm" => "CrossPromoOffers/get_it",
        "DescriptionTerm" when type == "BigTileAppOpener" => "CrossPromoOffers/line_" + game,
        "DescriptionTerm" => "CrossPromoOffers/collection",
        "DailyDescriptionTerm" => "CrossPromoOffers/daily_" + game,
        "DailySectionTitleTerm" or "SectionTitleTerm" => "CrossPromoOffers/more_games",
        "DailyImageURL" or "CrossPromoImageUrl" => Picture(game, "square"),
        "BigPromoArtUrl" => Picture(game, "wide"),
        "FeaturedGalleryURL" => Picture(game, "collection"),
        // The games show the pair that is called light in their dark theme.
        "GradientColorLeftDark" => colors[0],
        "GradientColorRightDark" => colors[1],
        "GradientColorLeftLight" => colors[2],
        "GradientColorRightLight" => colors[3],
        "ExternalMaterial" => "OfferPictureMaterial",
        "TintFactor" => "0",
        "Action" => type == "BonusClaimSmallTile" ? "OpenTab/Marowen" : "OpenTab/Daily",
        "Claimed" => Flag(HasClaimedDaily(game)),
        "IsDailyToClaim" => Flag(!HasClaimedDaily(game)),
        "IsBonusToClaim" => Flag(IsBonusReady(game)),
        "CoinsAmountToClaim" => $"{gift("coins")}",
        "ExpAmountToClaim" => $"{gift("experience")}",
        // The collection of a level comes by itself when its game starts, and never with this reward.
        "IsGalleryToClaim" => Flag(false),
        "LotusAmountToGet" => $"{installBonus()}",
        _ => "",
    };

    private static string Picture(string game, string name) => $"{MakersSite.Address}promo/{game}/{name}.jpg";

    private static string Flag(bool isSet) => isSet ? "true" : "false";

    private bool IsInstalled(string game) => question["apps_installed"]?.AsArray().Any(id => (string?)id == IdPrefix + game) == true;

    private PlayerActivity? Last(string game, string type) => activities.Find(activity => activity.GameId == IdPrefix + game && activity.Type == type);

    private bool HasClaimedDaily(string game) => Last(game, "daily_claimed")?.Time.ToLocalTime().Date == now.ToLocalTime().Date;

    private string? Bonus(string game, string name) => Last(game, "bonus_offer_claimed")?.Details[name]?.ToString();

    /// <summary>A new level of the journey brings the next one at once.</summary>
    private bool IsBonusReady(string game) =>
        int.TryParse(Bonus(game, JourneyLevel), CultureInfo.InvariantCulture, out var level) && level < journeyLevel
        || !DateTime.TryParse(Bonus(game, "next_reward_date"), CultureInfo.InvariantCulture, out var next) || next <= now.ToLocalTime();
}
