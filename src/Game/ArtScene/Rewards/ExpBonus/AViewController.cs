using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Toolkit;

namespace Orvane.ArtScene.ExpBonus;

public interface IClaimer
{
    OrvaneEventSource OnClaimed { get; set; }
    OrvaneEventSource OnDeclined { get; set; }
}

public interface IExtender
{
    OrvaneEventSource OnExtended { get; set; }

    void DisableExtending();
}

public interface ITimerDisplay
{
    void RefreshEndDate(DateTime endDate);
}

/// <summary>Ties the two buttons and the popups of the bonus to its logic. The variants differ in what the first tap does.</summary>
public abstract class AViewController : OrvaneObject, IView, IClaimer, IExtender, ITimerDisplay
{
    private readonly ExpBonusRewardConfig config;
    private readonly List<ExpBonusPopup> popups = [];
    private bool _isExtendingDisabled;
    private CancellationTokenSource? _grantedTimeout;
    private CancellationTokenSource? _claimedTimeout;
    private DateTime endDate;

    protected AViewController(ExpBonusRewardConfig config, ExpBonusEnabler enabler, ExpBonusExtender extender, IClock clock)
    {
        this.config = config;
        ExpBonusEnabler = enabler;
        ExpBonusExtender = extender;
        Clock = clock;
        extender.OnClicked += CreateHandler(() =>
        {
            Async.Run(ShowPopup);
            AnalyticsLogger.LogPopupEvent();
        });
    }

    public OrvaneEventSource<bool> OnFocusInGameplay { get; set; } = new();
    public OrvaneEventSource OnClaimed { get; set; } = new();
    public OrvaneEventSource OnDeclined { get; set; } = new();
    public OrvaneEventSource OnExtended { get; set; } = new();

    protected ExpBonusEnabler ExpBonusEnabler { get; }
    protected ExpBonusExtender ExpBonusExtender { get; }
    protected IClock Clock { get; }
    protected IAnalyticsViewLogger AnalyticsLogger { get; } = new CAViewEventsHandler();

    public virtual void RestoreView(bool isEnabledOnStart, DateTime endDate)
    {
        RefreshEndDate(endDate);
        if (isEnabledOnStart) ExpBonusExtender.ShowView();
    }

    public virtual void StartView(Vector2 touchPosition)
    {
        _isExtendingDisabled = false;
        ExpBonusEnabler.ShowView(touchPosition);
        Timers.Cancel(ref _grantedTimeout);
        _grantedTimeout = Clock.CallAfterTime(StartEnablerBlinking, TimeSpan.FromSeconds(config.GrantedTimeoutInSeconds - config.BlinkingDurationInSeconds));
    }

    public void StopView()
    {
        ExpBonusEnabler.HideView();
        ExpBonusExtender.HideView();
        foreach (var popup in popups.ToList()) popup.ClosePopup();
    }

    public void RefreshEndDate(DateTime endDate)
    {
        this.endDate = endDate;
        ExpBonusExtender.RefreshEndDate(endDate);
        foreach (var popup in popups) popup.RefreshEndDate(endDate);
        RefreshExtenderBlinking();
    }

    public void DisableExtending()
    {
        _isExtendingDisabled = true;
        foreach (var popup in popups.OfType<ExpBonusPopupBasic>()) popup.DisableExtending();
    }

    protected void CallOnClaimed()
    {
        Timers.Cancel(ref _grantedTimeout);
        OnClaimed.Invoke();
    }

    protected void CallDeclined() => OnDeclined.Invoke();

    protected void CallOnExtended() => OnExtended.Invoke();

    protected void SetOnFocusState(bool hasFocus) => OnFocusInGameplay.Invoke(hasFocus);

    /// <summary>Shows a popup until it is closed; the bonus does not end meanwhile.</summary>
    protected async Task Display<T>(PopupType type, Action<T>? connect = null) where T : ExpBonusPopup
    {
        if (await Async.WaitFor(GetDependency<IPopupsSpawn>().PopupSystem.SpawnOnDemandAsync<T>(type)) is not { } popup) return;

        SetOnFocusState(false);
        popups.Add(popup);
        popup.Initialize(endDate, Clock, config.DurationOfSingleIteration);
        if (popup is ExpBonusPopupWithReward withReward) withReward.OnRewardButtonClicked += CreateHandler(AnalyticsLogger.LogRewardedClickedEvent);
        connect?.Invoke(popup);
        await Async.WaitFor(popup.WaitUntilClosed());
        popups.Remove(popup);
        SetOnFocusState(true);
    }

    protected Task DisplayTimer(PopupType type) => Display<ExpBonusPopupBasic>(type, popup =>
    {
        popup.OnExtended += CreateHandler(CallOnExtended);
        if (_isExtendingDisabled) popup.DisableExtending();
    });

    protected override void OnDispose()
    {
        Timers.Cancel(ref _grantedTimeout);
        Timers.Cancel(ref _claimedTimeout);
        foreach (var popup in popups.Where(popup => popup != null)) popup.ClosePopup();
        base.OnDispose();
    }

    private Task ShowPopup() => DisplayTimer(PopupType.ExpBonusRewardInGameplayPopup);

    private void RefreshExtenderBlinking()
    {
        var untilBlinking = endDate - Clock.UtcTime - TimeSpan.FromSeconds(config.BlinkingDurationInSeconds);
        if (untilBlinking < TimeSpan.Zero) return;

        Timers.Cancel(ref _claimedTimeout);
        _claimedTimeout = Clock.CallAfterTime(StartExtenderBlinking, untilBlinking);
    }

    private void StartEnablerBlinking()
    {
        if (ExpBonusEnabler.IsActive) ExpBonusEnabler.StartTimeoutAnimation();
    }

    private void StartExtenderBlinking()
    {
        if (ExpBonusExtender.IsActive && !_isExtendingDisabled) ExpBonusExtender.StartTimeoutAnimation();
    }
}
