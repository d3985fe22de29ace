using Orvane.Engine;

namespace Orvane.BusinessLogic.UserGeneratedGifts;

/// <summary>What support does with a player's gifts.</summary>
public interface IGiftGrant
{
    Task<Result> CreateGift(
        Coins coins, List<CollectionID> collections, List<CollectionID> collectionsWithArts, List<DailyID> dailies, List<ArtID> arts,
        int level, bool withUserConfirmation);

    /// <summary>One gift that cannot be read fails them all: support has to know.</summary>
    Task<Result<Gifts>> GetCurrentGifts();

    /// <summary>Takes the gift off the list, as claimed or as void.</summary>
    Task<Result> ClearGift(GiftID gift, bool claimed);
}

/// <summary>What the game does with its player's gifts.</summary>
public interface IGiftClaimer
{
    /// <summary>Without those that cannot be read: they must not keep the others from the player.</summary>
    Task<Result<Gifts>> GetCurrentGifts();

    Task<Result> ClaimGift(GiftID gift);
}

/// <summary>The client of the gift backend.</summary>
public sealed class GiftGrant(GiftDecrypt giftDecrypt, GrantGiftBackendConnection backendConnection, int giftVersion) : IGiftGrant, IGiftClaimer
{
    public async Task<Result> CreateGift(
        Coins coins, List<CollectionID> collections, List<CollectionID> collectionsWithArts, List<DailyID> dailies, List<ArtID> arts,
        int level, bool withUserConfirmation)
    {
        if (coins.Count == 0 && level == 0 && collections.Count + collectionsWithArts.Count + dailies.Count + arts.Count == 0)
            return Result.Failure("You can't create empty gift!");
        if (coins.Count < 0) return Result.Failure("The coins count awarded cannot be negative");

        var payload = giftDecrypt.EncryptGift(coins, collections, collectionsWithArts, dailies, arts, level, withUserConfirmation);
        return payload.IsSuccess
            ? await backendConnection.CreateGift(Guid.NewGuid().ToString(), payload.Data!, giftVersion)
            : Result.Failure(payload.ErrorMessage);
    }

    Task<Result<Gifts>> IGiftGrant.GetCurrentGifts() => Decrypt(backendConnection.GetGifts(giftVersion), isEachNeeded: true);

    Task<Result<Gifts>> IGiftClaimer.GetCurrentGifts() => Decrypt(backendConnection.GetGifts(), isEachNeeded: false);

    public Task<Result> ClearGift(GiftID gift, bool claimed) => claimed ? ClaimGift(gift) : backendConnection.InvalidateGift(gift);

    public Task<Result> ClaimGift(GiftID gift) => backendConnection.ClaimGift(gift);

    private async Task<Result<Gifts>> Decrypt(Task<Result<GrantGiftBackendConnection.GiftsResults>> listing, bool isEachNeeded)
    {
        var listed = await listing;
        if (!listed.IsSuccess) return Result<Gifts>.WithFailure(listed.ErrorMessage);

        var gifts = listed.Data!.Gifts.ConvertAll(giftDecrypt.DecryptGift);
        var unreadable = gifts.FindAll(gift => !gift.IsSuccess);
        if (isEachNeeded && unreadable is [var first, ..]) return Result<Gifts>.WithFailure(first.ErrorMessage);

        foreach (var gift in unreadable) OVL.Error("A gift cannot be read: " + gift.ErrorMessage);
        return Result<Gifts>.WithSuccess(new Gifts([.. gifts.Except(unreadable).Select(gift => gift.Data!)]));
    }
}

/// <summary>Makes the client with the keys of its user: only support can create gifts and make them void.</summary>
public static class GiftFactory
{
    public static IGiftGrant CreateGrant(User user, string addKey, string invalidateKey)
    {
        var asset = Assets.Need<GiftGrantConfiguration>("GiftGrantConfiguration");
        var gameId = asset.GameID.Find(game => game.SKU == user.GameSKU)?.GameId;
        var connection = new GrantGiftBackendConnection(
            user, addKey, invalidateKey, gameId, asset.GiftGrantUrl, asset.GiftsVersionSupported, asset.ClaimAPIKey);
        return new GiftGrant(new GiftDecrypt(asset.DecryptKey), connection, asset.GiftsVersionSupported);
    }

    public static IGiftClaimer CreateClaimer(User user, UserGiftConfig config) => new GiftGrant(
        new GiftDecrypt(config.DecryptKey),
        new GrantGiftBackendConnection(user, "", "", config.GameID, config.Url, config.Version, config.ClaimApiKey),
        giftVersion: 0);
}
