namespace Orvane.Engine;

/// <summary>The folders of the program.</summary>
public static class PersistentData
{
    /// <summary>Where the application keeps its files, and which it may wipe: preferences, device id and logs lie beside it.</summary>
    public static string Folder { get; internal set; } = Path.Combine(Path.GetTempPath(), "orvane");

    /// <summary>Scenes, templates and other assets; those loaded by name lie below its "Resources".</summary>
    public static string AppData { get; internal set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The player's documents; none on a system without such a folder.</summary>
    public static string? Documents => Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments) is { Length: > 0 } folder ? folder : null;

    /// <summary>What several of the family's programs and tools share.</summary>
    public static string SharedTools { get; internal set; } = Path.Combine(Path.GetTempPath(), "orvane-shared");
}
