/*
 * Downloads tags.json during preload and keeps its parsed root for whoever asks for tags.
 * OnPreload makes the provider, awaits DownloadData and sets Service last, so a reader of the
 * service finds the attempt finished. Read fills tagsData, which GetTagsData returns; it stays
 * empty when both tag features are off, the file is not ready or its text does not parse.
 */
using System.Diagnostics;
using Orvane.Engine.Json;
using Orvane.UI;

namespace Orvane.Content;

/// <summary>Gives the tags of collections and arts.</summary>
public interface ITagsConfigProvider
{
    Optional<JsonNode> GetTagsData();
}

/// <inheritdoc cref="ITagsConfigProvider"/>
public class TagsConfigProvider : OrvaneObject, ITagsConfigProvider
{
    [Inject] private readonly TagsConfig _config;
    [AutoDispose] private readonly RemoteDataText tagsFile = new("tags.json");
    private readonly Stopwatch stopwatch = new();
    private Optional<JsonNode> tagsData = new();

    public Optional<JsonNode> GetTagsData() => tagsData;

    /// <summary>
    /// Either flag alone starts the download, because one file serves both kinds of tags.
    /// </summary>
    public Task DownloadData() => _config.IsCollectionsTagsEnabled || _config.IsArtTagsEnabled ? DownloadTagsContentFile() : Task.CompletedTask;

    private async Task DownloadTagsContentFile()
    {
        stopwatch.Restart();
        var ended = new AsyncTrigger();
        tagsFile.DownloadRemoteData(new SafeCallback<Action<bool>>(isDownloaded =>
        {
            stopwatch.Stop();
            OVL.Debug(isDownloaded ? $"TagsConfig Download Success! time: {stopwatch.Elapsed.TotalSeconds}" : "TagsConfig Download Failed!");
            ended.Invoke();
        }), retryWhenFailed: false, solidTimeout: true);
        // The callback invokes the trigger after a failure, too, so a failed download does not
        // leave this waiting, and Read runs either way.
        await tagsFile.WaitAtStart(Async.WaitFor(ended));
        Read();
    }

    // Without a connection the copy of an earlier start serves.
    private void Read()
    {
        try
        {
            // IsReady decides here, not the outcome of the download.
            tagsData = tagsFile.IsReady() ? new(JsonNode.Parse(tagsFile.GetData())) : new();
        }
        catch (Exception exception)
        {
            OVL.Fatal($"Error while downloading TagsConfig: {exception}");
            tagsData = new();
        }
    }
}

[AutoRegister]
public class TagsConfigProviderService : OrvaneService<TagsConfigProvider>
{
    public override Type[] Interfaces { get; } = [typeof(ITagsConfigProvider)];

    protected override bool PreloadSupported => true;

    protected override async Task OnPreload()
    {
        var provider = new TagsConfigProvider();
        await provider.DownloadData();
        await base.OnPreload();
        Service = provider;
    }

    protected override void OnStart()
    {
    }
}
