using Orvane.Backend;
using Orvane.ContentMaker;
using Orvane.Engine;
using Orvane.Platform.Deployment;

namespace Orvane.Desktop;

/// <summary>What a phone would find on the net and in its build: the backends, and the keys and addresses that belong to them.</summary>
internal static class LocalWorld
{
    /// <summary>
    /// Everything but the pictures can be asked for when this returns; the backend gets up beside the first picture and ends with
    /// the program. Gives what the sample pictures are to be made with.
    /// </summary>
    public static SampleLibrary Open(Options options)
    {
        // All games of a machine share keys and pictures, and may share a backend that runs alone.
        var folder = options.DataFolder ?? Game.UserData;
        var keys = new KeyRing(Path.Combine(folder, "keys.json"));
        var content = Path.Combine(folder, "Content");
        var settings = new LocalBackendOptions
        {
            SampleFolder = Path.Combine(PersistentData.AppData, "Backend"),
            ContentFolder = content,
            Keys = keys,
            TroublesFile = Path.Combine(folder, "troubles.json"),
        };
        var backend = options.Backend ?? LocalBackend.Start(settings).HostAndPort;

        var deployment = new DeploymentAssets(name => keys[name], new Dictionary<string, string> { ["ip"] = backend, ["game"] = options.Game });
        // Beside the application's own folder, which it may wipe.
        var assets = Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, "assets");
        try
        {
            deployment.Make(Path.Combine(PersistentData.AppData, "Deployment"), assets);
        }
        catch (IOException)
        {
            // The disk is full: they are only needed until the program ends.
            assets = Directory.CreateTempSubdirectory("orvane-").FullName;
            deployment.Make(Path.Combine(PersistentData.AppData, "Deployment"), assets);
        }

        PersistentData.MadeAssets = assets;
        return settings.Library;
    }
}
