namespace Orvane.MultiMetaGame;

/// <summary>For whoever goes from picture to picture: the journey goes on meanwhile, and the menu tells how far it has come.</summary>
public interface IJourneyStepUseCase : IDisposable
{
    /// <summary>Closes an event that has ended. Otherwise the lotuses of many pictures would wait for the next one, which takes only so many.</summary>
    void Pass();

    /// <summary>Over at once when no new level waits to be told.</summary>
    Task Tell();
}

/// <inheritdoc cref="IJourneyStepUseCase"/>
[AutoRegisterUseCase]
public sealed class JourneyStepUseCase : OrvaneUseCase, IJourneyStepUseCase
{
    /// <summary>A level that another of the games has reached was told there.</summary>
    private readonly PrefsValue<bool> isUntold = new("JourneyStep_isUntold", false);

    public void Pass()
    {
        if (GetEndedEvent() is not { } ended) return;

        if (ended.Status == MultiMetaGameEventStatus.FinishedWithLevelUp) isUntold.Value = true;
        using var completion = CreateUseCase<IEventComplete>();
        completion.Complete();
    }

    public async Task Tell()
    {
        // The journey's own tab tells of one that has run out, and of the head start that is left of it.
        if (GetEndedEvent() is { Status: MultiMetaGameEventStatus.FinishedWithLevelUp }) Pass();
        if (!isUntold.Value) return;

        using (var levelUp = CreateUseCase<IMultiMetaGameLevelUpUseCase>()) await Async.WaitFor(levelUp.TryShowLevelUpScreen(showCustomBackground: false));
        isUntold.Value = false;
    }

    private MarowenJourneyEventInfo? GetEndedEvent()
    {
        using var eventInfo = CreateUseCase<IMultiMetaGameEventInfoProvider>();
        return eventInfo.GetEventInfo().JourneyEventInfo.GetValueOrDefault() is { IsFinished: true } ended ? ended : null;
    }
}
