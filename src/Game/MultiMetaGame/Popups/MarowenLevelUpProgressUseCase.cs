using Orvane.ArtScene;

namespace Orvane.MultiMetaGame;

/// <summary>Shows, after a finished art, how far the event has come, and sees an ended event through. It serves for one showing.</summary>
public interface IMarowenLevelUpProgressUseCase : IDisposable
{
    Task ShowLevelUpProgressScreen(IStackedBackButton stackedBackButton);
}

[AutoRegisterUseCase]
public sealed class MarowenLevelUpProgressUseCase : OrvaneUseCase, IMarowenLevelUpProgressUseCase
{
    [AutoDispose] private readonly IMultiMetaGameEventInfoProvider _marowenEventInfo;
    [AutoDispose] private readonly IEventComplete _eventComplete;
    [AutoDispose] private readonly IMultiMetaPelmoraAvailabilityProvider _multiMetaPelmoraAvailabilityProvider;
    [Inject] private readonly ILevelsInfoProvider _levelsInfoProvider = null!;
    [Inject] private readonly IMultiMetaGameLevelProgressPopupListener _levelProgressPopupListener = null!;
    private readonly AsyncTrigger _trigger = new();
    private IMarowenLevelUpProgressController _spawnedController = null!;
    private MarowenJourneyEventInfo _journeyEventInfo = null!;
    private IStackedBackButton? _stackedBackButton;
    private bool isEventRunning;

    public MarowenLevelUpProgressUseCase()
    {
        _marowenEventInfo = CreateUseCase<IMultiMetaGameEventInfoProvider>();
        _eventComplete = CreateUseCase<IEventComplete>();
        _multiMetaPelmoraAvailabilityProvider = CreateUseCase<IMultiMetaPelmoraAvailabilityProvider>();
    }

    public async Task ShowLevelUpProgressScreen(IStackedBackButton stackedBackButton)
    {
        if (!_multiMetaPelmoraAvailabilityProvider.IsMultiMetaGameAvailable()) return;

        var (level, knownEvent) = _marowenEventInfo.GetEventInfo();
        if (!knownEvent.TryGetValue(out _journeyEventInfo!)) return;

        _stackedBackButton = stackedBackButton;
        stackedBackButton.HideButton();
        var allSources = await Async.WaitFor(_levelsInfoProvider.GetSourcesForAllLevelAsync());
        using var component = CreateComponent<IMarowenLevelUpProgressComponent>();
        _spawnedController = component.Controller;
        _spawnedController.OnHelpRequested += CreateAsyncHandler(HelpButtonClickedHandler);
        _spawnedController.OnLevelUpRequested += CreateAsyncHandler(TryRunLevelUpAndFinishEventProgress);
        _spawnedController.OnNextRequested += CreateAsyncHandler(TryRunLevelUpAndFinishEventProgress);
        _ = Async.Run(RefreshLevelUpTimer);
        _levelProgressPopupListener.OnLevelProgressPopupShowedEvent();
        await Async.WaitFor(_spawnedController.ShowPopup(
            new EventCommonInfo(level, _journeyEventInfo), allSources.ForLevel(level), allSources.AfterLevel(level).ActiveImage,
            allSources.ConvertSourcesToBadgeViewElements()));
        _levelProgressPopupListener.OnLevelProgressPopupClosedEvent();
        await Async.WaitFor(_trigger);
        isEventRunning = false;
        ShowBackButton();
    }

    protected override void OnDispose()
    {
        ShowBackButton();
        isEventRunning = false;
        base.OnDispose();
    }

    private void ShowBackButton()
    {
        _stackedBackButton?.ShowButton();
        _stackedBackButton = null;
    }

    /// <summary>As things are now: the event may have ended while the screen was open.</summary>
    private bool IsEventFinished(out MarowenJourneyEventInfo current) =>
        _marowenEventInfo.GetEventInfo().JourneyEventInfo.TryGetValue(out current!) && current.IsFinished;

    private async Task TryRunLevelUpAndFinishEventProgress()
    {
        var isFinished = IsEventFinished(out var current);
        _spawnedController.Close();
        _levelProgressPopupListener.OnLevelProgressPopupNextButtonClickedEvent();
        try
        {
            if (isFinished) await RunLevelUpFlow(current);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error(error);
        }

        _trigger.Invoke();
    }

    private async Task RunLevelUpFlow(MarowenJourneyEventInfo journeyEventInfo)
    {
        _levelProgressPopupListener.OnLevelProgressPopupFinishedEventWithStatusEvent(journeyEventInfo.Status.ToString());
        if (journeyEventInfo.Status == MultiMetaGameEventStatus.FinishedWithTimeout)
        {
            _eventComplete.Complete();
            _levelProgressPopupListener.OnLevelProgressPopupTimeoutPopupShownEvent();
            using var timeout = CreateUseCase<IMultiMetaGameTimeoutUseCase>();
            await Async.WaitFor(timeout.ShowTimeoutPopup());
            return;
        }

        _levelProgressPopupListener.OnLevelProgressPopupCongratulationPopupShownEvent();
        using (var congratulation = CreateUseCase<IMultiMetaGameCongratulationUseCase>()) await Async.WaitFor(congratulation.ShowCongratulationPopup());
        _eventComplete.Complete();
        _levelProgressPopupListener.OnLevelProgressPopupRewardUpPopupShownEvent();
        using var levelUp = CreateUseCase<IMultiMetaGameLevelUpUseCase>();
        await Async.WaitFor(levelUp.TryShowLevelUpScreen(showCustomBackground: false));
    }

    private async Task HelpButtonClickedHandler()
    {
        using var manual = CreateUseCase<IMultiMetaGameManualUseCase>();
        _levelProgressPopupListener.OnLevelProgressPopupHelpButtonClickedEvent();
        await Async.WaitFor(manual.ShowManualPopup());
    }

    /// <summary>Only analytics hear of this clock: the player is not hurried by a countdown.</summary>
    private async Task RefreshLevelUpTimer()
    {
        isEventRunning = true;
        _levelProgressPopupListener.OnLevelProgressPopupTimerStartedEvent(_marowenEventInfo.GetTimeSpanToEndEvent(_journeyEventInfo.Deadline).ToString());
        while (isEventRunning && _journeyEventInfo.Status == MultiMetaGameEventStatus.Pending)
        {
            var left = _marowenEventInfo.GetTimeSpanToEndEvent(_journeyEventInfo.Deadline);
            await Async.Delay(1);
            if (left > TimeSpan.Zero) continue;

            isEventRunning = false;
            _levelProgressPopupListener.OnLevelProgressPopupTimerStoppedEvent();
        }
    }
}
