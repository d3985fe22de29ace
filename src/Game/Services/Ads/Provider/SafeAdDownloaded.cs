/*
 * Wraps a downloaded ad, forwards its data, and bridges the time between the call to Display and
 * the ad's appearance with a processing screen. The screen goes away at the first of four events:
 * the ad reports that it is shown, it closes, five seconds pass, or the wrapper is disposed. Over
 * and Failed create wrappers within the session scope. The wrapper owns its ad and disposes it
 * along with itself.
 */
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>A loaded ad that keeps the busy screen up while it opens.</summary>
public sealed class SafeAdDownloaded(IAdDownloaded ad) : OrvaneObject, ISafeAdDownloaded
{
    private const string PROCESSING_SCREEN_SOURCE = "ADS_DISPLAY";
    private const float DisplayTimeout = 5;

    private Action<bool, AdProviderType>? onClosed;
    private IProcessingScreenUseCase? processingScreen;
    private bool isScreenShown;

    public string Id => ad.Id;
    public OrvaneEventSource OnAdClickedEvent { get => ad.OnAdClickedEvent; set => ad.OnAdClickedEvent = value; }
    public AdNotReadyReason? AdNotReadyReason { get => ad.AdNotReadyReason; set => ad.AdNotReadyReason = value; }
    public string? FullAdNotReadyReasonMessage { get => ad.FullAdNotReadyReasonMessage; set => ad.FullAdNotReadyReasonMessage = value; }
    public float ECPM { get => ad.ECPM; set => ad.ECPM = value; }
    public string? AdGroup { get => ad.AdGroup; set => ad.AdGroup = value; }
    public Optional<string> SubProvider { get => ad.SubProvider; set => ad.SubProvider = value; }
    public bool IsSuccess { get => ad.IsSuccess; set => ad.IsSuccess = value; }

    /// <summary>A failed result. Like every ad it outlives the open scene.</summary>
    public static ISafeAdDownloaded Failed(AdNotReadyReason reason, string? message = null) =>
        Over(() => new AdNotDownloaded(reason) { FullAdNotReadyReasonMessage = message });

    /// <summary>
    /// Takes a factory so that an ad created by it, as in Failed, is also made while the session
    /// scope is entered. For an ad that already exists, just the wrapper is made there.
    /// </summary>
    public static ISafeAdDownloaded Over(Func<IAdDownloaded> ad)
    {
        using (Orl.Get<ILifetimeScopeProvider>()!.EnterScope(LifetimeScope.Session)) return new SafeAdDownloaded(ad());
    }

    public bool IsReady() => ad.IsReady();

    public void Display(Action<bool, AdProviderType> onAdClosed)
    {
        processingScreen ??= UsingObjectScope(CreateUseCase<IProcessingScreenUseCase>);
        processingScreen.Show(PROCESSING_SCREEN_SOURCE, allowClose: false);
        isScreenShown = true;
        onClosed = onAdClosed;
        // Keeps an ad that does not report back from leaving the player behind a screen that
        // cannot be closed.
        Async.RunAfterTime(HideScreen, DisplayTimeout);
        ad.OnAdShown += CreateHandler(HideScreen);
        ad.Display((withSuccess, provider) =>
        {
            // The callback may dispose this wrapper, as AdFullScreenUnit does. HideScreen then
            // finds isScreenShown false and leaves the disposed screen alone.
            onClosed?.Invoke(withSuccess, provider);
            HideScreen();
        });
    }

    protected override void OnDispose()
    {
        // Dropped first, so that a close reported during or after disposal no longer reaches the
        // caller.
        onClosed = null;
        HideScreen();
        ad.Dispose();
        processingScreen?.Dispose();
        base.OnDispose();
    }

    private void HideScreen()
    {
        if (!isScreenShown) return;

        isScreenShown = false;
        processingScreen!.Hide(PROCESSING_SCREEN_SOURCE);
    }
}
