using Orvane.Services;

namespace Orvane.Platform.Ads;

/// <summary>The ad units of one format.</summary>
internal sealed class FullScreenAds(LocalMediationSdk sdk, bool isRewarded) : IFullScreenAds
{
    private const int AlreadyShowing = -23;
    private const int NotReady = -24;

    private readonly HashSet<string> loaded = [];

    public event Action<SdkAdEvent>? Happened;

    public bool IsReady(string adUnitId) => loaded.Contains(adUnitId);

    public void Load(string adUnitId)
    {
        if (sdk.Listens) _ = LoadLater(adUnitId);
    }

    public void Show(string adUnitId)
    {
        if (!sdk.Listens) return;
        if ((sdk.IsShowing ? AlreadyShowing : !loaded.Remove(adUnitId) ? NotReady : sdk.Settings.DisplayErrorCode) is { } error)
        {
            sdk.Tell(Happened, SdkAdEventKind.DisplayFailed, adUnitId, error);
            return;
        }

        var film = PlatformViews.Open<FilmView>("Prefabs/Ads/Film");
        film.ClosesByItself = sdk.Settings.ClosesFilms;
        film.Play(sdk.NextFilm(), isRewarded, () => sdk.Tell(Happened, SdkAdEventKind.Clicked, adUnitId), wasWatched =>
        {
            sdk.IsShowing = false;
            if (isRewarded && wasWatched) sdk.Tell(Happened, SdkAdEventKind.ReceivedReward, adUnitId);
            sdk.Tell(Happened, SdkAdEventKind.Hidden, adUnitId);
        });
        sdk.IsShowing = true;
        sdk.Tell(Happened, SdkAdEventKind.Displayed, adUnitId);
        sdk.Tell(Happened, SdkAdEventKind.RevenuePaid, adUnitId);
    }

    private async Task LoadLater(string adUnitId)
    {
        var error = await sdk.Fetch();
        if (error is null) loaded.Add(adUnitId);
        sdk.Tell(Happened, error is null ? SdkAdEventKind.Loaded : SdkAdEventKind.LoadFailed, adUnitId, error);
    }
}
