namespace Orvane.MultiMetaGame;

/// <summary>For whoever goes from picture to picture: the journey goes on meanwhile, and the menu tells how far it has come.</summary>
public interface IJourneyStepUseCase : IDisposable
{
    /// <summary>Closes an event that has ended. Otherwise the lotuses of many pictures would wait for the next one, which takes only so many.</summary>
    void Pass();

    /// <summary>Over at once when nothing waits to be told.</summary>
    Task Tell();
}

/// <inheritdoc cref="IJourneyStepUseCase"/>
[AutoRegisterUseCase]
public sealed class JourneyStepUseCase : OrvaneUseCase, IJourneyStepUseCase
{
    [Inject] private readonly IMultiMetaGame multiMetaGame = null!;

    /// <summary>How the event ended that was passed. What another of the games has closed was told there.</summary>
    private readonly PrefsValue<int> untold = new("JourneyStep_untold", (int)MultiMetaGameEventStatus.NotStarted);

    /// <summary>Where the player stood then: more levels may follow until the menu tells of them.</summary>
    private readonly PrefsValue<int> levelBefore = new("JourneyStep_levelBefore", int.MaxValue);

    public void Pass()
    {
        if (GetEndedEvent() is not { } ended) return;

        // A new level outweighs a stretch that ran out.
        if (untold.Value != (int)MultiMetaGameEventStatus.FinishedWithLevelUp && IsWorthTelling(ended.Status))
            (untold.Value, levelBefore.Value) = ((int)ended.Status, multiMetaGame.CurrentLevel);
        using var completion = CreateUseCase<IEventComplete>();
        completion.Complete();
    }

    public async Task Tell()
    {
        // The journey's own tab tells of one that has run out, unless it was passed on the way.
        if (GetEndedEvent() is { Status: MultiMetaGameEventStatus.FinishedWithLevelUp }) Pass();
        switch ((MultiMetaGameEventStatus)untold.Value)
        {
            case MultiMetaGameEventStatus.FinishedWithLevelUp:
                using (var levelUp = CreateUseCase<IMultiMetaGameLevelUpUseCase>())
                    await Async.WaitFor(levelUp.TryShowLevelUpScreen(showCustomBackground: false, levelBefore.Value));
                break;
            case MultiMetaGameEventStatus.FinishedWithTimeout:
                using (var timeout = CreateUseCase<IMultiMetaGameTimeoutUseCase>()) await Async.WaitFor(timeout.ShowTimeoutPopup());
                break;
            default: return;
        }

        untold.Value = (int)MultiMetaGameEventStatus.NotStarted;
    }

    /// <summary>Whoever has never looked at the journey has missed nothing.</summary>
    private bool IsWorthTelling(MultiMetaGameEventStatus status)
    {
        using var tutorial = CreateUseCase<IStartTutorialUseCase>();
        return status == MultiMetaGameEventStatus.FinishedWithLevelUp || !tutorial.IsTutorialGoingToStart();
    }

    private MarowenJourneyEventInfo? GetEndedEvent()
    {
        using var eventInfo = CreateUseCase<IMultiMetaGameEventInfoProvider>();
        return eventInfo.GetEventInfo().JourneyEventInfo.GetValueOrDefault() is { IsFinished: true } ended ? ended : null;
    }
}
