/*
 * Shows the popup with the suggested friend and logs what came of it. TryShow goes through its
 * checks, stores the time, waits for the popup's answer, closes it and then adds the friend or
 * logs the dismissal. Two clocks are at work: lastShown here spaces the popups in seconds, while
 * the suggestions service keeps a cooldown in days, which the popup restarts when the add button
 * is tapped but not when it is dismissed.
 */
using Orvane.Services;

namespace Orvane.Social;

/// <summary>Offers the suggested friend in a popup, if one is due and the last such popup was long enough ago.</summary>
public interface IShowFriendSuggestionPopupUseCase : IDisposable
{
    Task TryShow();
}

/// <inheritdoc cref="IShowFriendSuggestionPopupUseCase"/>
[AutoRegisterUseCase]
public sealed class ShowFriendSuggestionPopupUseCase : OrvaneUseCase, IShowFriendSuggestionPopupUseCase
{
    private const string Variant = "One button version";
    private const string TriggerSource = "social_tab_manual_entry";
    private const string DismissMethod = "x_button";

    [Inject] private readonly IDateProvider dates = null!;
    [Inject] private readonly IFriendSuggestionsService suggestions = null!;
    [Inject] private readonly FriendSuggestionPopupConfig config;
    private readonly PrefsValue<string> lastShown = new("FriendSuggestionPopup_LastShown", "");

    [LogEvent("Social", "FriendSuggestionPopup", "Shown", ["variant", "triggerSource", "candidateUserId"])]
    public OrvaneEventSource<string, string, string> OnFriendSuggestionPopupShown { get; set; } = new();

    [LogEvent("Social", "FriendSuggestionPopup", "Dismissed", ["variant", "dismissMethod", "candidateUserId", "timeVisibleMs"])]
    public OrvaneEventSource<string, string, string, int> OnFriendSuggestionPopupDismissed { get; set; } = new();

    [LogEvent("Social", "FriendSuggestionPopup", "AddFriendTapped", ["variant", "candidateUserId", "outcome"])]
    public OrvaneEventSource<string, string, string> OnFriendSuggestionPopupAddFriendTapped { get; set; } = new();

    /// <summary>
    /// A missing or unreadable time counts as passed. With IntervalSeconds at 3600, a popup shown
    /// at 12:00 blocks another at 12:30 but not at 14:00.
    /// </summary>
    private bool HasIntervalPassed =>
        FriendSuggestionsService.ReadTime(lastShown.Value) is not { } shown
        || !dates.UtcNow.IsWithin(TimeSpan.FromSeconds(config.IntervalSeconds), of: shown);

    public async Task TryShow()
    {
        if (config.IntervalSeconds <= 0 || !suggestions.ShouldShowSuggestion()) return;
        if (!suggestions.GetCurrentSuggestion().TryGetValue(out var candidate) || !HasIntervalPassed) return;

        var start = dates.UtcNow;
        // Stored before the popup opens, so a popup that fails to open uses up the interval too.
        lastShown.Value = FriendSuggestionsService.WriteTime(start);
        OnFriendSuggestionPopupShown.Invoke(Variant, TriggerSource, candidate.ID);

        FriendSuggestionPopupResult result;
        // The using ends before the answer is handled, so the popup is closed before the friend is
        // added.
        using (var popup = CreateComponent<IFriendSuggestionPopupComponent>()) result = await Async.WaitFor(popup.Controller.Show(candidate));

        if (result == FriendSuggestionPopupResult.AddFriendTapped)
            OnFriendSuggestionPopupAddFriendTapped.Invoke(Variant, candidate.ID, TryAddFriend(candidate) ? "success" : "failure");
        else
            OnFriendSuggestionPopupDismissed.Invoke(Variant, DismissMethod, candidate.ID, (int)(dates.UtcNow - start).TotalMilliseconds);
    }

    private bool TryAddFriend(FriendData candidate)
    {
        try
        {
            // Comes first, so the cooldown restarts even when adding fails; the catch then turns
            // the exception into the outcome "failure" instead of losing the event.
            suggestions.MarkSuggestionShown();
            using var adding = CreateUseCase<IAddFriendUseCase>();
            adding.AddFriend(candidate, FriendAddSource.FromSuggestionPopup);
            return true;
        }
        catch (Exception failure)
        {
            OVL.Error("FriendSuggestionPopup: AddFriend failed: " + failure.Message);
            return false;
        }
    }
}
