using Orvane.Engine;

namespace Orvane.MultiMetaGame;

/// <summary>Fetches where the badges lie, and the badges; after a failure each request waits longer.</summary>
public sealed class LevelsInfoDownloaderHelper : OrvaneObject
{
    [Inject] private readonly MultiMetaGameConfig _config;
    private readonly RequestRetryingTimeProvider _retryingTimeProvider = new(TimeSpan.FromSeconds(3), TimeSpan.FromMinutes(5));

    public async Task<Optional<string>> DownloadLevelsInfoData() =>
        new((await MultiMetaGameRequests.Create("GET", _config.AssetsLevelsPathURL, _config.ApiKey).Ask(_retryingTimeProvider, Async))?.Text);

    public async Task<Optional<byte[]>> DownloadRawFile(string url) =>
        new((await new WebRequest(url) { Timeout = MultiMetaGameRequests.TIMEOUT }.Ask(_retryingTimeProvider, Async))?.Bytes);
}
