using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Configuration;

internal interface IConfigProvider
{
    Config? GetConfig();

    /// <summary>The download takes long.</summary>
    OrvaneEventSource OnBadConnection { get; }

    /// <summary>The download has failed.</summary>
    OrvaneEventSource OnNoConnection { get; }
}

/// <summary>
/// Keeps the start short: values that were fetched today by this build are used as they are, older ones after a short
/// wait for newer, and only without any the start has to wait. Whatever comes in later counts from the next start on.
/// </summary>
internal sealed class ConfigProvider(
    IConfigDownloader downloader,
    int buildNumber,
    ITextFileAccess cacheFile,
    bool isDownloadingEnabled,
    float refreshWait,
    IRemoteValuesProviderListener listener,
    IClock clock) : OrvaneObject, IConfigProvider
{
    private const float BadConnectionTimeout = 10;
    private const float SecondsBetweenTries = 3;

    private readonly PrefsValue<string> lastSaveTime = new("RVConfigProvider_LastConfigSaveTime", "");
    private readonly PrefsValue<int> lastUsedBuildNumber = new("RVConfigProvider_LastUsedBuildNumber", 0);
    private string? downloaded;

    public OrvaneEventSource OnBadConnection { get; } = new();
    public OrvaneEventSource OnNoConnection { get; } = new();

    private string Today => clock.UtcTime.Date.ToString(CultureInfo.InvariantCulture);

    /// <summary>Ends when the values to use are there. Never fails.</summary>
    public async Task RefreshConfig()
    {
        if (!isDownloadingEnabled) return;

        try
        {
            await GetConfigFromRemote();
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            OVL.Error(failure);
        }
    }

    public Config? GetConfig()
    {
        try
        {
            var values = JsonNode.Parse(downloaded ?? cacheFile.Load() ?? throw new ConfigIsUnavailableException());
            listener.OnConfigProvided(nameof(ConfigSource.File));
            return new Config(values, ConfigSource.File);
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
            listener.OnConfigProvided(nameof(ConfigSource.None));
            return null;
        }
    }

    private async Task GetConfigFromRemote()
    {
        var hasArrived = new AsyncTrigger();
        var download = Download(hasArrived);

        using var watchdog = new CancellationTokenSource();
        Async.RunAfterTime(
            () =>
            {
                Report("Downloading remote config is taking too long!");
                OnBadConnection.Invoke();
            },
            BadConnectionTimeout,
            watchdog.Token);
        try
        {
            // Not whether there is a file: a damaged one would leave a whole session without values.
            if (cacheFile.Load() is null || lastUsedBuildNumber.Value != buildNumber) await WaitUntilThere(download, hasArrived);
            else if (lastSaveTime.Value != Today) await Async.WaitForAny(Async.Delay(refreshWait), Async.WaitFor(hasArrived));
        }
        finally
        {
            watchdog.Cancel();
        }
    }

    /// <summary>Tries again for as long as it takes: the start goes on by itself when the connection is back.</summary>
    private async Task WaitUntilThere(Task download, AsyncTrigger hasArrived)
    {
        await Async.WaitFor(download);
        while (!hasArrived.WasTriggered)
        {
            await Async.Delay(SecondsBetweenTries);
            await Async.WaitFor(Download(hasArrived));
        }
    }

    // Lives on after this object when the start has not waited for it.
    private async Task Download(AsyncTrigger hasArrived)
    {
        try
        {
            var values = await downloader.Download();
            if (string.IsNullOrEmpty(values)) throw new InvalidOperationException("Downloaded RV are empty");

            Keep(values);
            listener.OnConfigProvided(nameof(ConfigSource.Remote));
            hasArrived.Invoke();
        }
        catch (Exception failure)
        {
            OnNoConnection.Invoke();
            Report($"Exception while downloading RV {failure}");
        }
    }

    /// <summary>The game starts on a full disk, too.</summary>
    private void Keep(string values)
    {
        downloaded = values;
        try
        {
            // The file comes first: the two marks vouch for it.
            cacheFile.Save(values);
            lastSaveTime.Value = Today;
            lastUsedBuildNumber.Value = buildNumber;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Report($"The remote values cannot be kept for the next start: {failure.Message}");
        }
    }

    /// <summary>Also without the log, which joins the console only when the configuration is there: a start that waits has to say why.</summary>
    private void Report(string message)
    {
        Log.Warning(message);
        OVL.Error(message);
    }
}
