/*
 * Remembers what came of each coupon message, so that claims and the news of whether their result
 * was shown survive a restart. The service's constructor reads the list from its file; after that
 * the list lives in memory, and Add, Remove and MarkAsShowed write it back whole after a change.
 * CategoryCouponClaimInfoDataParser turns the list into JSON and back.
 */
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Social;

/// <summary>What came of the coupon in a message, and whether the player knows.</summary>
public sealed class CategoryCouponMessageClaimData(FreeCategoryCouponMessage message, ClaimResult claimInfo, bool wasResultShown)
{
    public FreeCategoryCouponMessage Message { get; } = message;
    public ClaimResult ClaimInfo { get; } = claimInfo;
    public bool WasResultShown { get; private set; } = wasResultShown;

    /// <summary>
    /// Changes the object in memory only. To have it saved as well, go through MarkAsShowed of the
    /// storage.
    /// </summary>
    public void MarkResultAsShown() => WasResultShown = true;
}

/// <summary>The claims of coupon messages, one for each message, kept over restarts.</summary>
public interface ICategoryCouponClaimInfoStorage
{
    IReadOnlyList<CategoryCouponMessageClaimData> GetAll();
    void Add(CategoryCouponMessageClaimData item);
    void Remove(string messageId);
    void MarkAsShowed(string messageId);
}

/// <inheritdoc cref="ICategoryCouponClaimInfoStorage"/>
[AutoRegister]
public sealed class CategoryCouponClaimInfoStorageService : OrvaneObject, ICategoryCouponClaimInfoStorage
{
    [Inject] private readonly IPersistentFileStorage storage = null!;
    private readonly List<CategoryCouponMessageClaimData> items = [];

    public CategoryCouponClaimInfoStorageService()
    {
        try
        {
            if (File.Exists()) items = CategoryCouponClaimInfoDataParser.Parse(File.Load());
        }
        catch (FormatException)
        {
            // The list keeps its empty initial value, so the service starts without claims instead
            // of failing to be built.
            OVL.Error("Corrupted data in CategoryCouponClaimInfoStorage");
        }
    }

    private ITextFileAccess File => storage.GetFile("SocialTab", "CategoryCouponClaimInfoStorage");

    /// <summary>
    /// A live view and not a copy: later additions and removals show in it, and making one while
    /// enumerating it throws. Take a copy first to remove claims in a loop.
    /// </summary>
    public IReadOnlyList<CategoryCouponMessageClaimData> GetAll() => items.AsReadOnly();

    public void Add(CategoryCouponMessageClaimData item)
    {
        // The first claim of a message stands. A second one with the same message id is dropped,
        // even if its result differs, and nothing is written.
        if (Find(item.Message.ID) is not null) return;

        items.Add(item);
        Save();
    }

    public void Remove(string messageId)
    {
        if (Find(messageId) is not { } item) return;

        items.Remove(item);
        Save();
    }

    public void MarkAsShowed(string messageId)
    {
        if (Find(messageId) is not { } item) return;

        item.MarkResultAsShown();
        Save();
    }

    private CategoryCouponMessageClaimData? Find(string messageId) => items.Find(item => item.Message.ID == messageId);

    private void Save() => File.TrySave(CategoryCouponClaimInfoDataParser.Serialize(items));
}

/// <summary>
/// Serialize and Parse have to agree on the key names below, which are also the format of files
/// already saved: a renamed key is no longer found in them. Null or empty text, or JSON without an
/// "Items" array, gives an empty list.
/// </summary>
public static class CategoryCouponClaimInfoDataParser
{
    private const string Items = "Items";
    private const string MessageId = "MessageId";
    private const string SenderId = "SenderId";
    private const string ReceiverId = "ReceiverId";
    private const string CouponCode = "CouponCode";
    private const string CategoryId = "CategoryId";
    private const string Result = "ClaimResult";
    private const string WasResultShowed = "WasResultShowed";

    /// <exception cref="FormatException">The text is no JSON.</exception>
    public static List<CategoryCouponMessageClaimData> Parse(string? text) =>
        !string.IsNullOrEmpty(text) && JsonNode.Parse(text)[Items] is JsonArray items ? [.. items.Select(Read)] : [];

    public static string Serialize(IReadOnlyList<CategoryCouponMessageClaimData> claims)
    {
        JsonArray items = [.. claims.Select(Write)];
        return new JsonObject { [Items] = items }.ToString();
    }

    /// <summary>
    /// A result whose name is not known is read as Claimed, so the entry is kept and its message
    /// still counts as dealt with.
    /// </summary>
    private static CategoryCouponMessageClaimData Read(JsonNode item) => new(
        new FreeCategoryCouponMessage(item[MessageId].Value, item[SenderId].Value, item[ReceiverId].Value, item[CouponCode].Value, item[CategoryId].Value),
        Enum.TryParse<ClaimResult>(item[Result].Value, out var result) ? result : ClaimResult.Claimed,
        item[WasResultShowed].AsBool);

    /// <summary>
    /// The result is stored by name and not by number. Reordering ClaimResult does no harm to saved
    /// claims, but renaming a member makes Read fall back to Claimed for them.
    /// </summary>
    private static JsonObject Write(CategoryCouponMessageClaimData claim) => new()
    {
        [MessageId] = claim.Message.ID,
        [SenderId] = claim.Message.SenderId,
        [ReceiverId] = claim.Message.ReceiverId,
        [CouponCode] = claim.Message.CouponCode,
        [CategoryId] = claim.Message.CategoryId,
        [Result] = claim.ClaimInfo.ToString(),
        [WasResultShowed] = claim.WasResultShown,
    };
}
