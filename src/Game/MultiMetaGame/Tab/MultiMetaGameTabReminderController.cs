using System.Numerics;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

/// <summary>The dot on the journey's tab: an event has ended, or a reward waits.</summary>
public interface IMultiMetaGameTabReminderController : IDisposable
{
    void Run(IReminderAnchor anchor);
}

[AutoRegisterUseCase]
public sealed class MultiMetaGameTabReminderController : OrvaneUseCase, IMultiMetaGameTabReminderController
{
    private const float SecondsAfterClaim = 0.5f;
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(5);

    [Inject] private readonly IMultiMetaGame multiMetaGame = null!;
    [Inject] private readonly IMultiMetaGameLevelRewardProvider rewardProvider = null!;
    [AutoDispose] private IReminderComponent reminder = null!;
    private bool _hasEventToInteractWith;
    private bool _isRewardToClaim;

    public void Run(IReminderAnchor anchor)
    {
        reminder = CreateComponent<IReminderComponent>();
        reminder.Controller.Setup(anchor, new ReminderShowOptions().WithAnchoredPosition(new Vector2(8, 2)));
        if (!multiMetaGame.IsAvailable()) return;

        multiMetaGame.OnLevelingEventRefreshedEvent += CreateHandler<Optional<IMultiMetaGameLevelingEvent>>(OnEventRefreshed);
        multiMetaGame.OnEventFinished += CreateHandler(() => OnEventRefreshed(multiMetaGame.GetLevelingEvent()));
        OnEventRefreshed(multiMetaGame.GetLevelingEvent());
        rewardProvider.OnRewardAvailableDateChangedAfterClaim += CreateHandler<DateTime>(_ => Async.RunAfterTime(RefreshReward, SecondsAfterClaim));
        rewardProvider.OnResetTime += CreateHandler(RefreshReward);
        RefreshReward();
    }

    private void OnEventRefreshed(Optional<IMultiMetaGameLevelingEvent> levelingEvent)
    {
        OVL.Debug($"OnEventRefreshed {levelingEvent.HasValue}");
        _hasEventToInteractWith = levelingEvent.GetValueOrDefault() is { Status: not MultiMetaGameLevelingEventStatus.InProgress };
        RefreshReminder();
    }

    private void RefreshReward()
    {
        _isRewardToClaim = rewardProvider.GetRewardAccess().IsRewardAvailable;
        if (!_isRewardToClaim) Async.Run(WaitForReward);
        RefreshReminder();
    }

    // By the calendar: while the machine sleeps, no time passes in the game.
    private async Task WaitForReward()
    {
        await Async.WaitUntil(() => rewardProvider.GetRewardAccess().IsRewardAvailable, BetweenLooks);
        RefreshReward();
    }

    private void RefreshReminder()
    {
        if (_hasEventToInteractWith || _isRewardToClaim) reminder.Controller.EnableReminder();
        else reminder.Controller.DisableReminder();
    }
}
