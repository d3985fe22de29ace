using Orvane.Backend;
using Orvane.Engine;
using Orvane.Platform.Deployment;

namespace Orvane.Desktop;

/// <summary>Stands in for the makers of the game on this machine: their backend runs in the process, their keys are made here.</summary>
internal sealed class LocalMakers : IDisposable
{
    private readonly LocalBackend backend;
    private readonly Task<string> assets;

    /// <param name="game">The game, as on the command line.</param>
    /// <param name="folder">Where all games of this machine keep what they share.</param>
    public LocalMakers(string game, string folder)
    {
        var keys = new KeyRing(Path.Combine(folder, "keys.json"));
        backend = LocalBackend.StartAsync(new LocalBackendOptions
        {
            SampleFolder = Path.Combine(PersistentData.AppData, "Backend"),
            ContentFolder = Path.Combine(folder, "content"),
            Keys = keys,
            TroublesFile = Path.Combine(folder, "troubles.json"),
        }).GetAwaiter().GetResult();
        assets = Task.Run(() =>
        {
            var made = Path.Combine(folder, "made", game);
            var words = new Dictionary<string, string> { ["ip"] = backend.HostAndPort, ["game"] = game };
            new DeploymentAssets(name => keys[name], words).Make(Path.Combine(PersistentData.AppData, "Deployment"), made);
            return made;
        });
    }

    /// <summary>The folder of the assets that hold addresses and keys; waits until they are there.</summary>
    public string Assets => assets.GetAwaiter().GetResult();

    public void Dispose() => backend.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(2));
}
