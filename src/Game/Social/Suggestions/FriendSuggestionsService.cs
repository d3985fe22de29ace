/*
 * Decides whether a friend suggestion is due and supplies the candidate. ShouldShowSuggestion
 * counts the active friends, takes the cooldown at that index of the configured list and compares
 * it with the days since the stored date. MarkSuggestionShown writes that date; the feed calls it
 * when the suggestion is resolved, not when the tile appears. GetCurrentSuggestion does not look
 * at the cooldown, so the popup use case asks both.
 */
using System.Globalization;
using Orvane.Services;

namespace Orvane.Social;

/// <summary>Whom the backend suggests as a friend, and whether it is time to ask: the more active friends, the rarer.</summary>
public interface IFriendSuggestionsService
{
    Optional<FriendData> GetCurrentSuggestion();
    bool ShouldShowSuggestion();
    void MarkSuggestionShown();
}

/// <inheritdoc cref="IFriendSuggestionsService"/>
[AutoRegister]
public sealed class FriendSuggestionsService : OrvaneObject, IFriendSuggestionsService
{
    [Inject] private readonly IPlayerProfile playerProfile = null!;
    [Inject] private readonly IDateProvider dates = null!;
    [Inject] private readonly FriendSuggestionsConfig config;
    private readonly PrefsValue<string> lastShownDate = new("FriendSuggestions_LastShownDate", "");

    public Optional<FriendData> GetCurrentSuggestion()
    {
        var suggestion = playerProfile.GetSuggestedFriend();
        if (!suggestion.TryGetValue(out var suggested)) OVL.Info("No suggested friend found");
        else if (playerProfile.HasFriend(suggested.ID)) OVL.Info("FriendSuggestions - Already a friend " + suggested.ID);
        else return suggestion;

        return new();
    }

    public bool ShouldShowSuggestion()
    {
        var activeFriends = CountActiveFriends();
        // The number of active friends is the index into the list, and a number past its end means
        // no suggestion at all. With cooldowns 1, 3 and 7, two active friends mean 7 days and
        // three mean none.
        if (activeFriends >= config.CooldownDaysByFriendCount.Count)
        {
            OVL.Info($"FriendSuggestions: rejected — no bucket for activeFriends={activeFriends}");
            return false;
        }

        var cooldown = config.CooldownDaysByFriendCount[activeFriends];
        OVL.Info($"FriendSuggestions: activeFriends={activeFriends}, cooldown={cooldown}");
        if (ReadTime(lastShownDate.Value) is not { } lastShown)
        {
            OVL.Info(lastShownDate.Value.Length == 0
                ? "FriendSuggestions: accepted — never shown before"
                : "FriendSuggestions: accepted — invalid last shown date");
            return true;
        }

        // A day still to come was stored while the clock was ahead: it counts by its distance, too.
        var days = (dates.UtcNow.Date - lastShown.Date).Duration().TotalDays;
        // Counts calendar days in UTC, not spans of 24 hours: shown on the 10th at 23:00 with a
        // cooldown of 1, it is due on the 11th at 00:00.
        var isDue = days >= cooldown;
        OVL.Info($"FriendSuggestions: {isDue} — daysSinceLastShown={days}, cooldown={cooldown}");
        return isDue;
    }

    public void MarkSuggestionShown() => lastShownDate.Value = WriteTime(dates.UtcNow);

    internal static string WriteTime(DateTime time) => time.ToString("O", CultureInfo.InvariantCulture);

    internal static DateTime? ReadTime(string text) =>
        DateTime.TryParseExact(text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : null;

    private int CountActiveFriends()
    {
        var cutoff = dates.UtcNow.Date.AddDays(-config.ActiveFriendThresholdDays);
        // The cutoff day itself still counts as active. A friend without a LastActiveDate compares
        // as null, which gives false.
        return playerProfile.GetFriends().Count(friend => friend.LastActiveDate?.Date >= cutoff);
    }
}
