using Orvane.Engine.Json;

namespace Orvane.BusinessLogic.UserGeneratedGifts;

/// <summary>The gifts that were granted on this device while the backend still lists them, oldest first.</summary>
public sealed class ClaimedNotConfirmedGiftsPersistence
{
    private const string IdsKey = "ids";

    private readonly PrefsValue<string> stored = new("ClaimedNotConfirmedGifts_ids", "");

    public List<GiftID> GetAll() => JsonNode.TryParse(stored.Value, out var json) ? [.. json[IdsKey].Children.Select(id => new GiftID(id.Value))] : [];

    public void Save(List<GiftID> gifts)
    {
        JsonArray ids = [.. gifts.Select(gift => (JsonNode)gift.ID)];
        stored.Value = new JsonObject { [IdsKey] = ids }.ToIndentedString();
    }

    public void Clear() => Save([]);
}
