/*
 * Wraps one ad unit of the SDK: show, hide and destroy calls go out with its id, and SDK events
 * come back through OnSdkEvent. That method raises the matching event for the provider, except for
 * paid revenue, which goes straight to the events sender. Disposing ends the listening but leaves
 * the ad unit alone; that takes a separate Destroy call.
 */
using Orvane.Engine;

namespace Orvane.Services;

public interface IBannerDisplayer : IDisposable
{
    /// <summary>The id of the SDK's ad unit.</summary>
    string IssuedPlacement { get; }
    BannerRequest CurrentBannerRequest { get; }

    BannerSize GetSize();
    void Destroy();
    void Show();
    void Hide();
}

/// <summary>One banner of the SDK, whose callbacks it brings to the main thread.</summary>
public sealed class MediationBannerDisplayer : OrvaneObject, IBannerDisplayer
{
    private const float FullWidth = -1;

    private readonly IBannerAds sdk;
    private readonly IProvidersEventsSender _providersEventsSender;
    private readonly CancellationToken disposal;

    public MediationBannerDisplayer(IBannerAds sdk, string adUnitId, BannerRequest request, IProvidersEventsSender eventsSender)
    {
        this.sdk = sdk;
        IssuedPlacement = adUnitId;
        CurrentBannerRequest = request;
        _providersEventsSender = eventsSender;
        disposal = Async.CancellationToken;
        // Attached last, for an event may arrive from now on and OnSdkEvent needs the fields
        // above.
        sdk.Happened += OnSdkEvent;
    }

    public event Action<IBannerDisplayer, double> OnAdLoaded = (_, _) => { };
    public event Action OnAdOpening = () => { };
    public event Action<object, string?> OnAdFailedToLoad = (_, _) => { };

    public string IssuedPlacement { get; }
    public BannerRequest CurrentBannerRequest { get; }

    /// <summary>
    /// The adaptive height is multiplied by the density and rounded to whole pixels: 50 at a
    /// density of 2.625 is 131.25 and gives 131.
    /// </summary>
    public BannerSize GetSize() => new(Screen.Width, (int)MathF.Round(sdk.GetAdaptiveHeight(FullWidth) * sdk.ScreenDensity));

    public void Destroy() => sdk.Destroy(IssuedPlacement);

    public void Show() => sdk.Show(IssuedPlacement);

    public void Hide() => sdk.Hide(IssuedPlacement);

    protected override void OnDispose()
    {
        sdk.Happened -= OnSdkEvent;
        base.OnDispose();
    }

    private void OnSdkEvent(SdkAdEvent happened) => MainThread.Run(() =>
    {
        // Checked here and not before queueing, because the displayer may be disposed while the
        // event waits for the main thread.
        if (disposal.IsCancellationRequested) return;

        switch (happened.Kind)
        {
            case SdkAdEventKind.Loaded:
                OnAdLoaded(this, happened.Revenue);
                break;
            case SdkAdEventKind.Clicked:
                OnAdOpening();
                break;
            case SdkAdEventKind.LoadFailed:
                OnNextPlacementRetry(happened);
                break;
            case SdkAdEventKind.RevenuePaid:
                _providersEventsSender.OnImpressionReady(AdType.Banner, happened.Network, happened.Revenue);
                break;
        }
    });

    /// <summary>
    /// Tries no other placement; it only reports the failure, with the ad unit id as the sender.
    /// </summary>
    private void OnNextPlacementRetry(SdkAdEvent failure) => OnAdFailedToLoad(failure.AdUnitId, failure.Error);
}
