using Orvane.Engine;
using Orvane.Framework;

namespace Orvane.Platform.Ads;

/// <summary>The ad units of one format.</summary>
internal sealed class FullScreenAds(LocalMediationSdk sdk, bool isRewarded) : IFullScreenAds
{
    private const string Network = "orvane_films";
    private const int NoFill = 204;
    private const int AlreadyShowing = -23;
    private const int NotReady = -24;

    private readonly HashSet<string> loaded = [];

    public event Action<SdkAdEvent>? Happened;

    public bool IsReady(string adUnitId) => loaded.Contains(adUnitId);

    public void Load(string adUnitId)
    {
        if (sdk.IsInitialized) _ = LoadLater(adUnitId);
    }

    public void Show(string adUnitId)
    {
        if (!sdk.IsInitialized) return;

        if ((sdk.IsShowing ? AlreadyShowing : !loaded.Remove(adUnitId) ? NotReady : sdk.DisplayErrorCode) is { } error)
        {
            Fail(SdkAdEventKind.DisplayFailed, adUnitId, error);
            return;
        }

        var film = Assets.Load<Template>("Prefabs/Ads/Film")!.Instantiate<FilmView>();
        Scenes.Keep(film.Node);
        film.Play(sdk.NextFilm(), isRewarded, wasWatched =>
        {
            sdk.IsShowing = false;
            if (isRewarded && wasWatched) Tell(SdkAdEventKind.ReceivedReward, adUnitId);
            Tell(SdkAdEventKind.Hidden, adUnitId);
        });
        sdk.IsShowing = true;
        Tell(SdkAdEventKind.Displayed, adUnitId);
        Tell(SdkAdEventKind.RevenuePaid, adUnitId);
    }

    private async Task LoadLater(string adUnitId)
    {
        await Waits.UnscaledSeconds(sdk.LoadSeconds);
        if ((sdk.LoadErrorCode ?? (Random.Shared.NextDouble() < sdk.FillRate ? null : NoFill)) is { } error)
        {
            Fail(SdkAdEventKind.LoadFailed, adUnitId, error);
            return;
        }

        loaded.Add(adUnitId);
        Tell(SdkAdEventKind.Loaded, adUnitId);
    }

    private void Tell(SdkAdEventKind kind, string adUnitId) => Happened?.Invoke(new SdkAdEvent(kind, adUnitId, sdk.Revenue, Network));

    private void Fail(SdkAdEventKind kind, string adUnitId, int code) =>
        Happened?.Invoke(new SdkAdEvent(kind, adUnitId, ErrorCode: code, Error: $"{kind} with code {code}"));
}
