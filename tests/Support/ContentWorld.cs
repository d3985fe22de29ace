using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Tests;

/// <summary>The services of the game with their real catalogue and downloads, from a bucket whose answers the test scripts.</summary>
public sealed class ContentWorld : IDisposable
{
    public const string Bucket = "https://CDN_REMOTE_BUCKETSV1/";

    private readonly LibraryWorld world;

    public ContentWorld(string? remoteValues = null, bool isOnline = true)
    {
        world = new LibraryWorld(remoteValues);
        Orl.Remove(typeof(IContentInfosProvider));
        Orl.Remove(typeof(IContentDBController));
        var configuration = LibraryWorld.Get<IConfigurationProvider>();
        Orl.AddInterface<IContentBucketProvider>(new ContentBucketProvider(
            configuration.CreateConfig<ContentBucketUrlsConfig>(), configuration.CreateConfig<ContentBucketConfig>()));
        Orl.AddInterface<IOfflineContentModeHelper>(new OfflineContentModeHelper());
        if (isOnline) Network.Answer("HEAD https://cdn_remote_buckets", "");
        Checker = new Node("checker").Add<InternetCheckerAndReporter>();
        Host.Run(Checker.Initialize());
        Orl.AddInterface<IInternetChecker>(Checker);
    }

    public HeadlessHost Host => world.Host;
    public TestNetwork Network => Host.Network;
    public InternetCheckerAndReporter Checker { get; }

    public static IContent Catalogue => LibraryWorld.Get<IContentDBController>().Content;

    public static string FileOf(string path) => Path.Combine(PersistentData.Folder, "Remote", path);

    /// <summary>Does what the start of the program does with the catalogue.</summary>
    public void LoadCatalogue()
    {
        Preload<IContentConfigProvider>();
        LibraryWorld.Get<IContentDBController>();
    }

    public void Preload<T>() => Host.Run(world.Game.Services.Find(typeof(T))!.Preload());

    public void Dispose() => world.Dispose();
}
