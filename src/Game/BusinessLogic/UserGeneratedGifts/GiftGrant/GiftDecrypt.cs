using System.Text;
using Orvane.Engine.Json;

namespace Orvane.BusinessLogic.UserGeneratedGifts;

/// <summary>Turns the content of a gift into the enciphered text that the backend keeps, and back.</summary>
/// <param name="key">16, 24 or 32 bytes, shared by the game and the tool that makes gifts.</param>
public sealed class GiftDecrypt(string key)
{
    private const string ConfirmationKey = "WithUserConfirmation";
    private const string CoinsKey = "CoinsCount";
    private const string CollectionsKey = "CollectionIDs";
    private const string CollectionsWithArtsKey = "CollectionIDsWithArts";
    private const string DailiesKey = "DailyIDs";
    private const string ArtsKey = "ArtIDs";
    private const string LevelKey = "Level";

    private readonly byte[] keyBytes = Encoding.UTF8.GetBytes(key);

    public Result<string> EncryptGift(Coins coins, bool withUserConfirmation) =>
        Encrypt(new() { [ConfirmationKey] = withUserConfirmation, [CoinsKey] = coins.Count });

    public Result<string> EncryptGift(List<CollectionID> collections, bool withUserConfirmation) =>
        Encrypt(new() { [ConfirmationKey] = withUserConfirmation, [CollectionsKey] = Write(collections) });

    public Result<string> EncryptGift(Coins coins, List<CollectionID> collections, bool withUserConfirmation) =>
        Encrypt(new() { [ConfirmationKey] = withUserConfirmation, [CoinsKey] = coins.Count, [CollectionsKey] = Write(collections) });

    public Result<string> EncryptGift(
        Coins coins, List<CollectionID> collections, List<CollectionID> collectionsWithArts, List<DailyID> dailies, List<ArtID> arts,
        int level, bool withUserConfirmation) => Encrypt(new()
    {
        [ConfirmationKey] = withUserConfirmation,
        [CoinsKey] = coins.Count,
        [CollectionsKey] = Write(collections),
        [CollectionsWithArtsKey] = Write(collectionsWithArts),
        [DailiesKey] = Write(dailies.Select(daily => daily.ID)),
        [ArtsKey] = Write(arts.Select(art => art.ID)),
        [LevelKey] = level,
    });

    public Result<Gift> DecryptGift(GrantGiftBackendConnection.GiftResult listed) => Try(() =>
    {
        var json = JsonNode.Parse(AesCbcEncryption.Decrypt_IV_CT_B64(listed.GiftData, keyBytes)).AsObject;
        var version = json.Has(LevelKey) ? 3
            : json[CollectionsWithArtsKey].Count + json[ArtsKey].Count > 0 ? 2
            : json[CollectionsKey].Count + json[DailiesKey].Count > 0 ? 1 : 0;
        return new Gift(
            new GiftID(listed.GiftId),
            new Coins(Read(json, CoinsKey, JsonKind.Number).AsInt),
            [.. Collections(CollectionsKey, ClaimSource.OnlyCollectionGift), .. Collections(CollectionsWithArtsKey, ClaimSource.Gift)],
            [.. Arts(DailiesKey, isDaily: true), .. Arts(ArtsKey, isDaily: false)],
            new Level(Read(json, LevelKey, JsonKind.Number).AsInt),
            version,
            !json.Has(ConfirmationKey) || Read(json, ConfirmationKey, JsonKind.Boolean).AsBool);

        IEnumerable<CollectionIDInfo> Collections(string name, ClaimSource source) =>
            Read(json, name, JsonKind.Array).Children.Select(id => new CollectionIDInfo(new(id.Value), source));

        IEnumerable<ArtIDInfo> Arts(string name, bool isDaily) =>
            Read(json, name, JsonKind.Array).Children.Select(id => new ArtIDInfo(new(id.Value), isDaily));
    });

    private static JsonNode Read(JsonObject json, string name, JsonKind kind) =>
        json[name] is var value && (value.IsMissing || value.Kind == kind) ? value : throw new FormatException($"The gift's '{name}' is no {kind}.");

    private static JsonArray Write(List<CollectionID> collections) => Write(collections.Select(collection => collection.ID));

    private static JsonArray Write(IEnumerable<string> ids) => [.. ids.Select(id => (JsonNode)id)];

    private static Result<T> Try<T>(Func<T> work)
    {
        try
        {
            return Result<T>.WithSuccess(work());
        }
        catch (Exception failure)
        {
            return Result<T>.WithFailure(failure.Message);
        }
    }

    private Result<string> Encrypt(JsonObject payload) => Try(() => AesCbcEncryption.Encrypt_IV_CT_B64(payload.ToIndentedString(), keyBytes));
}
