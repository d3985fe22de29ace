using Orvane.Backend;
using Orvane.ContentMaker;
using Orvane.Engine;
using Orvane.Platform.Deployment;

namespace Orvane.Desktop;

/// <summary>What a phone would find on the net and in its build: the backends, and the keys and addresses that belong to them.</summary>
/// <param name="Backend">The game's own; none when it uses one that runs elsewhere.</param>
/// <param name="Library">Makes the sample pictures.</param>
/// <param name="EventsPage">Tells a developer what the games report.</param>
internal sealed record LocalWorld(LocalBackend? Backend, SampleLibrary Library, Func<string> EventsPage)
{
    /// <summary>Everything can be asked for when this returns; the backend gets up beside the first picture.</summary>
    /// <param name="clock">Tells the time in UTC.</param>
    public static LocalWorld Open(Options options, Func<DateTime> clock)
    {
        var settings = BackendOf(options, clock);
        var keys = settings.Keys;
        var own = options.Backend is null ? LocalBackend.Start(settings) : null;
        // Nobody awaits it: the game goes on without, as it would without a network.
        own?.Ready.ContinueWith(static ready => Log.Error($"The backend cannot start: {ready.Exception!.GetBaseException().Message}"), TaskContinuationOptions.OnlyOnFaulted);
        var backend = options.Backend ?? own!.HostAndPort;

        Network.Alias = (MakersSite.Address, $"http://{backend}/");
        var deployment = new DeploymentAssets(name => keys[name], new Dictionary<string, string> { ["ip"] = backend, ["game"] = options.Game });
        Task.Run(TemporaryFolder.RemoveLeftOver);
        // Beside the application's own folder, which it may wipe.
        var assets = Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, "assets");
        try
        {
            deployment.Make(Path.Combine(PersistentData.AppData, "Deployment"), assets);
        }
        catch (IOException)
        {
            // The disk is full: they are only needed until the program ends.
            assets = TemporaryFolder.Make();
            deployment.Make(Path.Combine(PersistentData.AppData, "Deployment"), assets);
        }

        PersistentData.MadeAssets = assets;
        return new LocalWorld(own, settings.Library, () => settings.EventsPage(backend));
    }

    /// <summary>All games of one data folder share keys, pictures and the backend's database.</summary>
    public static LocalBackendOptions BackendOf(Options options, Func<DateTime> clock) => new()
    {
        SampleFolder = Path.Combine(PersistentData.AppData, "Backend"),
        ContentFolder = Path.Combine(options.DataFolder, "Content"),
        Keys = new KeyRing(options.KeyFile ?? Path.Combine(options.DataFolder, "keys.json"), isNamed: options.KeyFile is not null),
        TroublesFile = Path.Combine(options.DataFolder, "troubles.json"),
        HasEverythingOn = options.HasEverythingOn,
        Clock = clock,
    };
}
