/*
 * Listens for claims in the game and hands them to the data reporter. All wiring is in the
 * constructor, which auto-start runs: it reports the start, subscribes to daily claims, repeats
 * the last reward report and subscribes to new reward claims. New reports and the repeated one go
 * through the same method, which also stores the date for the next start.
 */
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.MultiMetaGame;

namespace Orvane.Services;

/// <summary>Passes on what the sister games' offers depend on: starts, claimed daily arts and claimed rewards of the journey.</summary>
public interface ICrossPromoDataCollector;

/// <inheritdoc cref="ICrossPromoDataCollector"/>
[AutoRegister(AutoStart.Enable)]
public class CrossPromoDataCollector : OrvaneObject, ICrossPromoDataCollector
{
    [Inject] private readonly ICoreTransactionsEvents _coreTransactionsEvents = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTimeProvider = null!;
    [Inject] private readonly ICrossPromoDataReporter _dataReporter = null!;
    /// <summary>
    /// Kept in the preferences, so that the next start can send the report again.
    /// </summary>
    private readonly PrefsValue<DateTime> _lastTriedToSendDateOfClaimedReward = new("LastTriedToSendDateOfClaimedReward", DateTime.MinValue);

    public CrossPromoDataCollector()
    {
        ReportAppStarted();
        _coreTransactionsEvents.OnDailyItemClaim += CreateHandler<IPlayableContentItem>(ReportDailyClaim);
        RetrySendingClaimedRewardData();
        GetDependency<IMultiMetaGameLevelRewardProvider>().OnRewardAvailableDateChangedAfterClaim += CreateHandler<DateTime>(ReportMarowenRewardClaimed);
    }

    private void ReportAppStarted() => _dataReporter.SendAppStarted();

    private void ReportDailyClaim(IPlayableContentItem item)
    {
        // Only a claim on the item's own release day counts, by the local clock: yesterday's item
        // claimed today is not reported.
        if (_validDateTimeProvider.CurrentLocalDateTime.IsSameDay(item.ReleaseDate())) _dataReporter.SendDailyClaim(item.Id, item.ReleaseDate());
    }

    private void RetrySendingClaimedRewardData() => ReportMarowenRewardClaimed(_lastTriedToSendDateOfClaimedReward.Value);

    private void ReportMarowenRewardClaimed(DateTime nextRewardDate)
    {
        // The event brings only a date, so the amounts come from the reward of the level that is
        // current at this moment.
        var level = GetDependency<IMultiMetaGame>().CurrentLevel;
        using var reward = (IPelmoraMarowenJourneyReward)GetDependency<ISpecificRewardProvider>().GetRewardForSpecificLevel(level);
        _dataReporter.SendMarowenRewardClaimed(reward.CoinsAmount, reward.ExpAmount, reward.CategoryIdToClaim.GetValueOrDefault(""), nextRewardDate);
        // Stored after the send call has returned; an exception before this line leaves the older
        // date.
        _lastTriedToSendDateOfClaimedReward.Value = nextRewardDate;
    }
}
