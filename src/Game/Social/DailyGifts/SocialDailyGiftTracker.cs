using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>One gift a day can be sent, and one a day opened from each friend. The day turns at midnight UTC.</summary>
public interface ISocialDailyGiftTracker
{
    OrvaneEventSource OnDailyGiftSent { get; set; }

    void MarkDailyGiftSentToday();
    bool WasGiftSentToday();
    void MarkDailyGiftReceivedFromUser(string userId);
    bool WasGiftReceivedFromUserToday(string userId);
}

public interface ISocialDailyGiftTrackerDebug
{
    /// <summary>Lifts both limits until the game ends.</summary>
    bool UnlimitedGiftsEnabled { get; set; }

    void ClearReceivedUsersTracking();
}

/// <inheritdoc cref="ISocialDailyGiftTracker"/>
[AutoRegister]
public sealed class SocialDailyGiftTracker : OrvaneObject, ISocialDailyGiftTracker, ISocialDailyGiftTrackerDebug
{
    [Inject] private readonly IClock clock = null!;
    private readonly PrefsValue<DateTime> lastGiftSentDate = new("SocialDailyGift_LastSentDate", DateTime.MinValue);
    private readonly PrefsValue<DateTime> giftReceivedTrackingDate = new("SocialDailyGift_ReceivedTrackingDate", DateTime.MinValue);
    private readonly PrefsValue<string> usersWhoSentGiftToday = new("SocialDailyGift_UsersWhoSentToday", "");
    private readonly HashSet<string> receivedFromUsersToday = [];

    public SocialDailyGiftTracker() => LoadReceivedUsersFromPersistence();

    public OrvaneEventSource OnDailyGiftSent { get; set; } = new();

    public bool UnlimitedGiftsEnabled { get; set; }

    private DateTime Today => clock.UtcTime.Date;

    public void MarkDailyGiftSentToday()
    {
        lastGiftSentDate.Value = Today;
        OnDailyGiftSent.Invoke();
    }

    public bool WasGiftSentToday() => !UnlimitedGiftsEnabled && lastGiftSentDate.Value.Date == Today;

    public void MarkDailyGiftReceivedFromUser(string userId)
    {
        EnsureTodayTracking();
        receivedFromUsersToday.Add(userId);
        SaveReceivedUsersToPersistence();
    }

    public bool WasGiftReceivedFromUserToday(string userId)
    {
        if (UnlimitedGiftsEnabled) return false;

        EnsureTodayTracking();
        return receivedFromUsersToday.Contains(userId);
    }

    public void ClearReceivedUsersTracking() => receivedFromUsersToday.Clear();

    private void EnsureTodayTracking()
    {
        if (giftReceivedTrackingDate.Value.Date == Today) return;

        giftReceivedTrackingDate.Value = Today;
        receivedFromUsersToday.Clear();
        SaveReceivedUsersToPersistence();
    }

    private void LoadReceivedUsersFromPersistence()
    {
        if (JsonNode.TryParse(usersWhoSentGiftToday.Value, out var users) && users.IsArray)
            receivedFromUsersToday.UnionWith(users.Children.Select(static user => user.Value));
    }

    private void SaveReceivedUsersToPersistence()
    {
        JsonArray users = [.. receivedFromUsersToday];
        usersWhoSentGiftToday.Value = users.ToString();
    }
}
