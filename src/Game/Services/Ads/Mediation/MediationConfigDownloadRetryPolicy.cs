namespace Orvane.Services;

/// <summary>Repeats a download after growing pauses until it succeeds, and reports every try.</summary>
public sealed class MediationConfigDownloadRetryPolicy(IAdsMediationEventsSender eventsSender, ISafeModeStateProvider safeMode, int[]? waits = null)
    : OrvaneObject
{
    private readonly int[] retryWaits = waits ?? [2, 5, 10, 20, 30, 60, 120, 300, 600, 1200, 1800, 3600];

    public bool IsDownloading { get; private set; }

    public async Task<string> Download(Func<Task<MediationConfigDownloadingResult>> tryOnce)
    {
        if (IsDownloading) throw new InvalidOperationException("Already downloading");

        IsDownloading = true;
        for (var retry = 0; ; retry = Math.Min(retry + 1, retryWaits.Length - 1))
        {
            var result = await Async.WaitFor(tryOnce());
            eventsSender.OnMediationConfigDownloadEnd(result.WithSuccess, result.DownloadTime, result.ErrorMessagesJson);
            if (result.ConfigData is { } document)
            {
                IsDownloading = false;
                eventsSender.OnConfigInfoDownloaded(result.Version, result.ConfigVariation);
                eventsSender.OnAdsSafeMode(safeMode.IsSafeMode, safeMode.IsDeveloperMode);
                return document;
            }

            await Async.Delay(retryWaits[retry]);
        }
    }
}
