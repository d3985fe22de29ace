using System.Diagnostics;
using System.Text;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>Gives the catalogue's document, as it was downloaded last.</summary>
public interface IContentConfigProvider
{
    /// <summary>False on a device that has never been online.</summary>
    bool HasContentConfig { get; }

    /// <summary>The first document came after the start, because there was no connection before.</summary>
    OrvaneEventSource OnFirstContentConfig { get; set; }

    string GetContentConfig();

    Task DownloadAgain();
}

/// <inheritdoc cref="IContentConfigProvider"/>
public class ContentConfigProvider : OrvaneObject, IContentConfigProvider
{
    private const float FirstPause = 3;
    private const float LongestPause = 60;

    private readonly RemoteConfigDataDownloader downloader;

    public ContentConfigProvider(RemoteConfigDataDownloader downloader)
    {
        this.downloader = downloader;
        if (!HasContentConfig) Async.Run(WaitForFirstContentConfig);
    }

    public OrvaneEventSource OnFirstContentConfig { get; set; } = new();

    public bool HasContentConfig => downloader.ContentConfig.IsReady();

    public string GetContentConfig() => downloader.ContentConfig.GetRemoteData();

    public Task DownloadAgain() => downloader.DownloadContentFile();

    private async Task WaitForFirstContentConfig()
    {
        for (var pause = FirstPause; !HasContentConfig; pause = Math.Min(2 * pause, LongestPause))
        {
            await Async.Delay(pause);
            await Async.WaitFor(downloader.DownloadContentFile());
        }

        OnFirstContentConfig.Invoke();
    }
}

/// <summary>Downloads the catalogue's document.</summary>
public class RemoteConfigDataDownloader : OrvaneObject
{
    private const int LongestHold = 10;

    private readonly Stopwatch stopwatch = new();
    private IInternetChecker? internetChecker;

    public RemoteConfigDataDownloader()
    {
        var key = GetDependency<IConfigurationProvider>().CreateConfig<ContentConfig>().AesConfigKey;
        ContentConfig = new RemoteDataText(RemoteDataPaths.CONTENT_CONFIG_FILE_WITH_EXT, encrypt: true, key) { IsReadable = IsCatalogue };
    }

    [LogEvent("ContentDownloading", "ContentConfigV2", "Started", ["internetQuality"])]
    public OrvaneEventSource<string> OnContentDownloadingStarted { get; set; } = new();

    [LogEvent("ContentDownloading", "ContentConfigV2", "Success", ["downloadingTime"])]
    public OrvaneEventSource<float> OnContentDownloadSuccess { get; set; } = new();

    [LogEventOneTime("Milestones", "ContentConfigDownloaded")]
    public OrvaneEventSource OnContentDownloadedMilestone { get; set; } = new();

    [LogEvent("ContentDownloading", "ContentConfigV2", "Failed", null)]
    public OrvaneEventSource OnContentDownloadFailed { get; set; } = new();

    [AutoDispose] public RemoteDataText ContentConfig { get; }

    public async Task InitializeAsync()
    {
        internetChecker = await Async.WaitFor(Orl.GetAsync<IInternetChecker>());
        await ContentConfig.WaitAtStart(DownloadContentFile());
        // A backup lets go of it soon, and a start without the library would end here.
        for (var second = 0; second < LongestHold && IsHeld(); second++) await Async.Delay(1);
    }

    /// <summary>Ends with the attempt, whatever came of it.</summary>
    public async Task DownloadContentFile()
    {
        stopwatch.Restart();
        OnContentDownloadingStarted.Invoke((internetChecker?.LastInternetQuality ?? InternetQuality.Unknown).ToString());
        var ended = new AsyncTrigger();
        ContentConfig.DownloadRemoteData(new SafeCallback<Action<bool>>(isDownloaded =>
        {
            HandleResult(isDownloaded);
            ended.Invoke();
        }), retryWhenFailed: false, solidTimeout: true);
        await Async.WaitFor(ended);
    }

    private bool IsHeld()
    {
        try
        {
            if (ContentConfig.IsReady()) File.OpenRead(ContentConfig.GetEntireRemotePath()).Dispose();
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    private static bool IsCatalogue(byte[] download) =>
        JsonNode.TryParse(Encoding.UTF8.GetString(download), out var document) && document["categories"] is JsonArray;

    private void HandleResult(bool isDownloaded)
    {
        if (!isDownloaded)
        {
            OVL.Debug("ContentConfig Download Failed!");
            OnContentDownloadFailed.Invoke();
            return;
        }

        OVL.Debug("ContentConfig Download Success!");
        OnContentDownloadSuccess.Invoke((float)stopwatch.Elapsed.TotalSeconds);
        OnContentDownloadedMilestone.Invoke();
        stopwatch.Stop();
    }
}

[AutoRegister]
public class ContentConfigProviderService : OrvaneService<ContentConfigProvider>
{
    private RemoteConfigDataDownloader? downloader;

    public override Type[] Interfaces { get; } = [typeof(IContentConfigProvider)];

    protected override bool PreloadSupported => true;

    protected override async Task OnPreload()
    {
        downloader = new RemoteConfigDataDownloader();
        await downloader.InitializeAsync();
        await base.OnPreload();
    }

    protected override void OnStart() => Service = new ContentConfigProvider(downloader ??= new RemoteConfigDataDownloader());

    protected override void OnStop()
    {
        base.OnStop();
        downloader?.Dispose();
        downloader = null;
    }
}
