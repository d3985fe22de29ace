/*
 * Turns the backend's answer into offers grouped by placement. Parse walks the placements, and
 * Read builds each offer with the game's data looked up by its id.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

public interface ICrossPromoResponseParser : IDisposable
{
    /// <summary>An offer of an unknown game is left out; any other fault makes the whole result empty.</summary>
    Dictionary<PlacementType, List<CrossPromoOffer>> Parse(string rawResponseText);
}

[AutoRegisterUseCase]
public sealed class CrossPromoResponseParser : OrvaneUseCase, ICrossPromoResponseParser
{
    public Dictionary<PlacementType, List<CrossPromoOffer>> Parse(string rawResponseText)
    {
        using var applications = CreateUseCase<IApplicationInfoProvider>();
        try
        {
            // ToList and ToDictionary run the whole query here, inside the try and before the
            // provider is disposed. Enum.Parse throws on an unknown name and ToDictionary on a
            // repeated placement, and either one empties the whole result.
            return JsonNode.Parse(rawResponseText)["offers"].Children.ToDictionary(
                placement => Enum.Parse<PlacementType>(placement["placement_id"].Value),
                placement => placement["available_offers"].Children.Select(offer => Read(offer, applications)).OfType<CrossPromoOffer>().ToList());
        }
        catch (Exception error)
        {
            OVL.Fatal($"Failed to parse CrossPromo response: {error}");
            return [];
        }
    }

    private static CrossPromoOffer? Read(JsonNode offer, IApplicationInfoProvider applications)
    {
        // Checked before the offer type is parsed, so an unknown game with an unknown type is
        // still just left out. OfType in Parse drops the null.
        if (!applications.GetApplicationInfoByGameID(offer["target_game_id"].Value).TryGetValue(out var application)) return null;

        var fields = offer["offer_config"];
        return new CrossPromoOffer
        {
            ApplicationInfo = application,
            OfferType = Enum.Parse<OfferType>(offer["offer_type"].Value),
            RequiredFields = fields.Keys.ToDictionary(key => key, key => fields[key].Value),
        };
    }
}
