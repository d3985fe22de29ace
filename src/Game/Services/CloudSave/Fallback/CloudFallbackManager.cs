using System.Diagnostics;
using Orvane.Content;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Gives back what a player has lost, from a summary that the backend keeps for emergencies.</summary>
public interface ICloudFallbackManager;

public interface IDebugCloudFallbackManager
{
    void Debug_ForceDownloadingFallbackCloud();
}

/// <summary>Publishes nothing while the remote values have the backup switched off.</summary>
[AutoRegister]
public class CloudFallbackManagerService : OrvaneService<CloudFallbackManager>
{
    public CloudFallbackManagerService() => SpawnCondition = () => IsStarted || GetConfig<CloudConfig>().IsFallbackCloudEnabled;

    public override Type[] Interfaces { get; } = [typeof(ICloudFallbackManager), typeof(IDebugCloudFallbackManager)];

    protected override void OnStart() => Service = new CloudFallbackManager(
        GetDependency<ICloudManager>(), GetDependency<IUserIdProvider>(), new DataAnalyzer(), new DataApplier(), new Downloader(), new DataAnalyticsLogger(),
        GetConfig<CloudConfig>().FallbackCloudUrlFormat);
}

/// <summary>Fetches the backup after the first cloud load, and applies it when it holds enough that the record lacks.</summary>
public class CloudFallbackManager : OrvaneObject, ICloudFallbackManager, IDebugCloudFallbackManager
{
    private readonly ICloudManager cloudManager;
    private readonly IUserIdProvider userIdProvider;
    [AutoDispose] private readonly IFallbackDataAnalyzer analyzer;
    [AutoDispose] private readonly IFallbackDataApplier applier;
    [AutoDispose] private readonly IFallbackDownloader downloader;
    [AutoDispose] private readonly IFallbackAnalyticsLogger logger;
    [AutoDispose] private readonly HandlersReleaseTrigger waitingForLoad = new();
    private readonly string urlFormat;

    public CloudFallbackManager(
        ICloudManager cloudManager, IUserIdProvider userIdProvider, IFallbackDataAnalyzer analyzer, IFallbackDataApplier applier,
        IFallbackDownloader downloader, IFallbackAnalyticsLogger logger, string urlFormat)
    {
        (this.cloudManager, this.userIdProvider, this.urlFormat) = (cloudManager, userIdProvider, urlFormat);
        this.analyzer = analyzer;
        this.applier = applier;
        this.downloader = downloader;
        this.logger = logger;
        if (cloudManager.WasCloudLoaded)
        {
            StartDownloading();
            return;
        }

        OVL.Debug("Waiting for OnCloudLoaded");
        cloudManager.OnCloudLoaded += CreateHandler(StartDownloading, waitingForLoad);
    }

    public void Debug_ForceDownloadingFallbackCloud() => StartDownloading();

    private void StartDownloading()
    {
        waitingForLoad.ReleaseAll();
        OVL.Debug("Start downloading fallback cloud");
        var userId = new DebugConsoleFallbackCloudSettings().ChooseUserID(userIdProvider.GetUserId());
        Async.Run(async () => OnFallbackCloudDownloaded(await Async.WaitFor(downloader.DownloadAsync(userId, urlFormat))));
    }

    private void OnFallbackCloudDownloaded(JsonNode? data)
    {
        OVL.Debug($"Data downloaded from cloud filled {data is not null}");
        if (data is null)
        {
            OVL.Debug("Fallback data is null. Probably is new user!");
            return;
        }

        var stopwatch = Stopwatch.StartNew();
        var previousPlayerLevel = GetDependency<IPlayerDataManager>().PlayerData.PlayerLevel;
        var analyzed = analyzer.GetAnalyzedData(data);
        var isApplied = analyzer.CanApplyData(data, analyzed);
        if (isApplied)
        {
            OVL.Debug("Fallback cloud apply");
            applier.TryApplyData(analyzed);
            cloudManager.DataChangedExternally();
        }

        logger.LogToAnalytics(analyzed, previousPlayerLevel, isApplied, stopwatch.ElapsedMilliseconds);
    }
}

/// <summary>The members of the backup, and of what is found missing from the record.</summary>
internal static class FallbackKeys
{
    public const string ShouldApply = "should_apply_fallback";
    public const string Level = "level";
    public const string Categories = "categories";
    public const string Arts = "arts";
    public const string DailyArts = "daily_arts";
    public const string Bought = "bought";
    public const string Given = "given";
    public const string Claimed = "claimed";
    public const string Opened = "opened";
    public const string Finished = "finished";
    public const string UnlockedByAd = "unlocked_by_ad";
    public const string ParticipatedInEvent = "participated_in_event";
    public const string BoughtCategoryFromContextMenu = "bought_category_from_context_menu";
    public const string BoughtFromCategory = "bought_from_category";
    public const string BoughtFromContextMenu = "bought_from_context_menu";
}
