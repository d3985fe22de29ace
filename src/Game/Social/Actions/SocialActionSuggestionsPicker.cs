/*
 * Chooses one suggestion or none. When the cooldown is over and the player has friends,
 * GetSuggestion notes the time and offers to send something; otherwise it turns to
 * friendSuggestions, and the result is null if that has nobody. After an offer at 10:00, a call at
 * 10:10 can only bring a new friend, and one at 10:20 offers sending again.
 */
using System.Globalization;

namespace Orvane.Social;

/// <summary>Finds something to do for an empty feed: now and then to send a gift or a vibe, in between perhaps a new friend.</summary>
public sealed class SocialActionSuggestionsPicker : OrvaneObject
{
    private readonly TimeSpan cooldownDuration = TimeSpan.FromMinutes(15);
    private readonly PrefsValue<string> lastSuggestionTime = new("SocialActionSuggestions_LastTime3", "");

    [Inject] private readonly IClock clock = null!;
    [Inject] private readonly IPlayerProfile playerProfile = null!;
    [Inject] private readonly ISocialDailyGiftTracker dailyGiftTracker = null!;
    [Inject] private readonly IFriendSuggestionsService friendSuggestions = null!;

    public ISocialAction? GetSuggestion()
    {
        var now = clock.UtcTime;
        // Stored and read with the invariant culture, so a change of the system's language does
        // not spoil the time. Text that does not parse counts as no cooldown.
        var isCoolingDown = DateTime.TryParse(lastSuggestionTime.Value, CultureInfo.InvariantCulture, out var last) && now.IsWithin(cooldownDuration, of: last);
        if (isCoolingDown || playerProfile.GetFriends().Count == 0) return TryGetFriendSuggestion();

        // The cooldown starts with the offer, whether the player takes it up or not.
        lastSuggestionTime.Value = now.ToString(CultureInfo.InvariantCulture);
        return GetAvailableSuggestions().RandomElement();
    }

    public void ResetCooldown() => lastSuggestionTime.Value = "";

    /// <summary>
    /// Never empty, as vibes are offered even after today's gift, so there is something to pick
    /// from.
    /// </summary>
    private ISocialAction[] GetAvailableSuggestions() => dailyGiftTracker.WasGiftSentToday()
        ? [new GoodVibesSendingSocialAction()]
        : [new DailyGiftSendingSocialAction(), new GoodVibesSendingSocialAction()];

    private FriendSuggestionSocialAction? TryGetFriendSuggestion() =>
        friendSuggestions.ShouldShowSuggestion() && friendSuggestions.GetCurrentSuggestion().TryGetValue(out var friend) ? new(friend) : null;
}
