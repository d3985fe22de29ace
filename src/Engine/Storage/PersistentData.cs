namespace Orvane.Engine;

/// <summary>The folders of the program.</summary>
public static class PersistentData
{
    /// <summary>Where the application keeps its files, and which it may wipe: preferences, device id and logs lie beside it.</summary>
    public static string Folder { get; internal set; } = Path.Combine(Path.GetTempPath(), "orvane");

    /// <summary>Scenes, templates and other assets; those loaded by name lie below its "Resources".</summary>
    public static string AppData { get; internal set; } = FindAssets();

    /// <summary>Assets that are made on this machine, such as those that hold keys. They go before the program's own.</summary>
    public static string? MadeAssets { get; set; }

    /// <summary>Whether the assets are those of the source folder, which somebody may be changing.</summary>
    public static bool RunsFromSource => !AppData.StartsWith(AppContext.BaseDirectory, StringComparison.Ordinal);

    /// <summary>The player's documents; none on a system without such a folder.</summary>
    public static string? Documents { get; internal set; } =
        Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments) is { Length: > 0 } folder ? folder : null;

    /// <summary>Where this user's programs keep their data. A new user of Linux has no such folder yet.</summary>
    public static string OfUser => Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    /// <summary>What all programs of the family have in common on this device, with a folder for each of them.</summary>
    public static string OfDevice { get; internal set; } = Path.Combine(Path.GetTempPath(), "orvane-device");

    /// <summary>What several of the family's programs and tools share.</summary>
    public static string SharedTools => Path.Combine(OfDevice, "shared");

    // A published program has its assets beside it; one that was built in the source folder uses those of that folder.
    private static string FindAssets()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "assets", "Resources"))) return Path.Combine(folder.FullName, "assets");
        return Path.Combine(AppContext.BaseDirectory, "assets");
    }
}
