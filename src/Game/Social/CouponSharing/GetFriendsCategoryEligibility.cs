namespace Orvane.Social;

/// <summary>Which friends lack a collection, and so could use a coupon for it.</summary>
public interface IGetFriendsCategoryEligibility
{
    /// <summary>With the collection, the number of friends who have it, and the number of all friends.</summary>
    OrvaneEventSource<string, int, int> OnEligibilityChecked { get; set; }

    /// <summary>By the friends' ids; the caller may keep and change it. Without an answer all of them lack it, until the next question.</summary>
    Task<Dictionary<string, FriendCouponEligibility>> GetEligibilities(string categoryId);
}

/// <param name="FriendIds">Who was asked about, sorted.</param>
public sealed record CategoryEligibilityCacheEntry(List<string> FriendIds, IReadOnlyDictionary<string, FriendCouponEligibility> Result, DateTime Time);

/// <summary>Keeps each answer for an hour, as long as the friends are the same.</summary>
[AutoRegister]
[LogModule("GetFriendsCategoryEligibility")]
public sealed class GetFriendsCategoryEligibility : OrvaneObject, IGetFriendsCategoryEligibility
{
    private static readonly TimeSpan CacheDuration = TimeSpan.FromHours(1);

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ISocialRemoteRequestFactory _factory = null!;
    [Inject] private readonly IClock _clock = null!;
    private readonly Dictionary<string, CategoryEligibilityCacheEntry> _cache = [];

    public OrvaneEventSource<string, int, int> OnEligibilityChecked { get; set; } = new();

    public async Task<Dictionary<string, FriendCouponEligibility>> GetEligibilities(string categoryId)
    {
        if (!_playerProfile.IsReady()) return [];

        var friendIds = _playerProfile.GetFriends().Select(static friend => friend.Id).Order(StringComparer.Ordinal).ToList();
        if (friendIds.Count == 0) return [];

        var result = (FindUsable(categoryId, friendIds) ?? await Ask(categoryId, friendIds)).Result;
        OnEligibilityChecked.Invoke(categoryId, result.Values.Count(static one => one == FriendCouponEligibility.HasCategory), result.Count);
        return new(result);
    }

    private CategoryEligibilityCacheEntry? FindUsable(string categoryId, List<string> friendIds)
    {
        if (_cache.TryGetValue(categoryId, out var entry) && _clock.UtcTime.IsWithin(CacheDuration, of: entry.Time) && entry.FriendIds.SequenceEqual(friendIds))
        {
            OVL.Info("Using cached eligibilities for category " + categoryId);
            return entry;
        }

        _cache.Remove(categoryId);
        return null;
    }

    private async Task<CategoryEligibilityCacheEntry> Ask(string categoryId, List<string> friendIds)
    {
        OVL.Info("No cached eligibilities for category " + categoryId);
        using var request = UsingObjectScope(_factory.CreateRequest);
        if ((await Async.WaitFor(request.GetFriendsCategoryEligibility(categoryId, friendIds))).TryGetValue(out var result))
            return _cache[categoryId] = new CategoryEligibilityCacheEntry(friendIds, result, _clock.UtcTime);

        var unknown = friendIds.Distinct().ToDictionary(static id => id, static _ => FriendCouponEligibility.DoesntHaveCategory);
        return new CategoryEligibilityCacheEntry(friendIds, unknown, _clock.UtcTime);
    }
}
