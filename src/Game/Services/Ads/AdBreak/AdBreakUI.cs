/*
 * Puts an ad break on the screen: first a warning bar that counts down, then a popup chosen by the
 * config. ShowWarning links the notifier's changes to a Counter and the Counter to the bar, and
 * ends on whichever comes first, the end of the count or the forced hide. ShowBreak creates the
 * popup that the later calls work on, so it has to come before them, and CloseBreak ends its use.
 * Disposal closes a popup that is still open.
 */
using System.Numerics;

namespace Orvane.Services;

/// <summary>All that a player sees of an ad break.</summary>
public interface IAdBreakUI : IDisposable
{
    [LogEvent("AdBreak", "Popup", "Displayed")]
    OrvaneEventSource OnAdBreakPopupDisplayed { get; set; }
    Vector2 CoinsSpawnPosition { get; }

    /// <summary>Ends when the bar has counted down, or is forced to hide.</summary>
    Task ShowWarning(ElementCounterChangedNotifier elementCounterChangedNotifier, AsyncTrigger forceHideWarning);
    Task ShowBreak(int alreadyWatchedAdsToday, float progress);
    void UpdateBrake(int alreadyWatchedAdsToday);
    void OnBreakRewardClaimed();
    void CloseBreak();
}

/// <summary>The popup of a break.</summary>
public interface IAdBreakView : IDisposable
{
    Vector2 CoinsSpawnPosition { get; }

    Task Show(int alreadyWatchedAdsToday, float progress);
    void Update(int alreadyWatchedAdsToday);
    void DisableReward();
    void Close();
}

/// <inheritdoc cref="IAdBreakUI"/>
[AutoRegisterUseCase]
public sealed class AdBreakUI : OrvaneUseCase, IAdBreakUI
{
    [Inject] private readonly AdBreakConfig _adBreakConfig;
    [AutoDispose] private IAdBreakWarningComponent? _adBreakWarningComponent;
    private IAdBreakView? _adBreakPopupComponent;

    public OrvaneEventSource OnAdBreakPopupDisplayed { get; set; } = new();

    /// <summary>
    /// Can be read only between ShowBreak and CloseBreak, as there is no popup to ask at other
    /// times.
    /// </summary>
    public Vector2 CoinsSpawnPosition => _adBreakPopupComponent!.CoinsSpawnPosition;

    private IAdBreakView? Popup
    {
        get
        {
            // The callers use the null to do nothing, so a call without a popup is logged and does
            // not throw.
            if (_adBreakPopupComponent is null) OVL.Error("Cannot close break before show break");
            return _adBreakPopupComponent;
        }
    }

    public async Task ShowWarning(ElementCounterChangedNotifier elementCounterChangedNotifier, AsyncTrigger forceHideWarning)
    {
        var (counter, finished) = (new Counter(), new AsyncTrigger());
        var warning = _adBreakWarningComponent = CreateComponent<IAdBreakWarningComponent>();
        // Each change of the notifier takes one off the count, so a start of 3 needs three changes
        // to finish.
        elementCounterChangedNotifier.OnChanged += CreateHandler(counter.Countdown);
        counter.OnCountDown += CreateHandler<int>(warning.OnCountDown);
        counter.OnCountDownFinished += CreateHandler(finished.Invoke);
        counter.CountFrom(_adBreakConfig.AmountToCountDown);
        warning.Show(_adBreakConfig.AmountToCountDown);
        // Countdown returns at once when nothing is left, so a start of 0 would never finish by
        // itself. This has to follow the subscription above, or the signal would be lost.
        if (_adBreakConfig.AmountToCountDown <= 0) counter.FinishCounting();

        await Async.WaitForAny(Async.WaitFor(finished), Async.WaitFor(forceHideWarning));
        // Lets go of the bar before it slides out, so that the disposal of this use case does not
        // cut the slide short. SlideOut disposes of it instead.
        _adBreakWarningComponent = null;
        _ = SlideOut(warning);
    }

    public async Task ShowBreak(int alreadyWatchedAdsToday, float progress)
    {
        // Every type other than GreatJob gets the ordinary popup.
        _adBreakPopupComponent = _adBreakConfig.AdBreakPopupType == AdBreakPopupType.GreatJob
            ? CreateComponent<IGreatJobAdBreakComponent>()
            : CreateComponent<IAdBreakPopupComponent>();
        // How long this takes is up to the popup: the great-job one ends its Show only when the
        // player has closed it.
        await Async.WaitFor(_adBreakPopupComponent.Show(alreadyWatchedAdsToday, progress));
        OnAdBreakPopupDisplayed.Invoke();
    }

    public void UpdateBrake(int alreadyWatchedAdsToday) => Popup?.Update(alreadyWatchedAdsToday);

    public void OnBreakRewardClaimed() => Popup?.DisableReward();

    public void CloseBreak()
    {
        if (Popup is not { } popup) return;

        // Cleared before the popup closes, so that OnDispose finds nothing left to close.
        _adBreakPopupComponent = null;
        popup.Close();
        popup.Dispose();
    }

    protected override void OnDispose()
    {
        // Popups outlive the scene: that of an art that has been left would lie over the menu.
        if (_adBreakPopupComponent is not null) CloseBreak();
        base.OnDispose();
    }

    /// <summary>Goes on after this use case has ended.</summary>
    private static async Task SlideOut(IAdBreakWarningComponent warning)
    {
        using (warning) await warning.Hide();
    }
}
