/*
 * Runs dummy ads: Initialize registers a proxy under IDummyAds, and a call on it reaches Show,
 * which sets the buttons and starts the SimpleTimer. When the count ends, OnCountdownEnded marks
 * the ad as watched and either closes an interstitial or offers the close button of a rewarded ad.
 * The onClose callback gets isFullyWatched, so leaving a rewarded ad early reports false. One set
 * of fields holds the current ad and its callbacks, and each Show overwrites it.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Services;

public interface IDummyAds
{
    void ShowInterstitial(int seconds, Action? onClick, Action<bool>? onClose);
    void ShowRewarded(int seconds, Action? onClick, Action<bool>? onClose);
}

public enum DummyAdType
{
    Interstitial = 0,
    Rewarded = 1,
}

/// <summary>The screen of the dummy ads: an interstitial closes by itself, a rewarded one can be left before its time.</summary>
public sealed class DummyAds : OrvaneSceneObject
{
    private const string TextPattern = "This is {0} ad!\n personalized: {1}";

    [Field] private Node adHolder = null!;
    [Field] private Text adText = null!;
    [Field] private Node xButton = null!;
    [Field] private Node closeButton = null!;
    [Field] private SimpleTimer countdown = null!;
    private Action? onClicked;
    private Action<bool>? onClosed;
    private bool isFullyWatched;
    private DummyAdType adType;

    public DummyAdsProxy? GetDummyAds { get; private set; }

    public new void Initialize()
    {
        GetDummyAds = new DummyAdsProxy(this);
        Orl.AddInterface<IDummyAds>(GetDummyAds);
        adHolder.SetActive(false);
    }

    public void Show(DummyAdType type, int seconds, Action? onClick, Action<bool>? onClose)
    {
        adType = type;
        onClicked = onClick;
        onClosed = onClose;
        // An interstitial counts as watched from the start, a rewarded ad only once the countdown
        // has ended.
        isFullyWatched = type == DummyAdType.Interstitial;
        using (GetDependency<ILifetimeScopeProvider>().EnterScope(LifetimeScope.Session))
        {
            adHolder.SetActive(true);
            xButton.SetActive(type == DummyAdType.Rewarded);
            closeButton.SetActive(false);
        }
        adText.Content = string.Format(TextPattern, type, Preferences.GetText(AdsPersonalization.Dummy.PermissionStateKey) == "1");
        countdown.StartTimer(seconds, OnCountdownEnded);
    }

    public void OnAdClickedButton() => onClicked?.Invoke();

    public void OnCloseButton()
    {
        onClosed?.Invoke(isFullyWatched);
        adHolder.SetActive(false);
    }

    protected override void OnDispose()
    {
        // Without a proxy Initialize never ran, and an IDummyAds found in Orl would not be this
        // screen's.
        if (GetDummyAds is not null && Orl.Has(typeof(IDummyAds))) Orl.Remove(typeof(IDummyAds));
        GetDummyAds?.Dispose();
        base.OnDispose();
    }

    private void OnCountdownEnded()
    {
        // Has to be set before OnCloseButton hands it to the caller.
        isFullyWatched = true;
        UsingObjectScope(() =>
        {
            xButton.SetActive(adType == DummyAdType.Interstitial);
            closeButton.SetActive(adType == DummyAdType.Rewarded);
        });
        if (adType == DummyAdType.Interstitial) OnCloseButton();
    }
}

/// <summary>Stands for the screen among the services, so that nobody who holds it can dispose the screen.</summary>
public sealed class DummyAdsProxy(DummyAds screen) : IDummyAds, IDisposable
{
    public void ShowInterstitial(int seconds, Action? onClick, Action<bool>? onClose) => screen.Show(DummyAdType.Interstitial, seconds, onClick, onClose);

    public void ShowRewarded(int seconds, Action? onClick, Action<bool>? onClose) => screen.Show(DummyAdType.Rewarded, seconds, onClick, onClose);

    public void Dispose() { }
}

/// <summary>Counts seconds down in two digits.</summary>
public sealed class SimpleTimer : OrvaneSceneObject
{
    [Field] private Text timerText = null!;
    private bool isCounting;

    public void StartTimer(int seconds, Action onFinished)
    {
        // While a count runs, a second call is ignored together with its onFinished.
        if (isCounting) return;

        isCounting = true;
        Async.Run(async () =>
        {
            // For 2 seconds the text goes 02, 01, 00, with a wait after each of the first two; for
            // 0 it shows 00 and finishes without waiting.
            for (timerText.Content = $"{seconds:00}"; seconds > 0; timerText.Content = $"{--seconds:00}") await Async.Delay(1);
            onFinished();
            // isCounting is still true while onFinished runs, so a StartTimer called from there is
            // ignored unless the timer has been stopped first.
            StopTimer();
        });
    }

    public void StopTimer()
    {
        Async.CancelAll();
        isCounting = false;
    }

    /// <summary>
    /// A count cut short by disabling would otherwise leave isCounting true, and later calls to
    /// StartTimer would be ignored.
    /// </summary>
    protected override void OnDisabled() => StopTimer();
}
