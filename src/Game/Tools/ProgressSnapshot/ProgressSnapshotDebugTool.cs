using System.Globalization;
using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Tools;

/// <param name="CreatedDate">Local time, as "yyyy-MM-dd HH:mm:ss".</param>
public sealed record SnapshotInfo(string Name, string CreatedDate, long FileSizeBytes);

/// <summary>The index of one art's snapshots, the last saved at its end.</summary>
public sealed record SnapshotMetadataContainer(List<SnapshotInfo> Snapshots);

/// <summary>Keeps named copies of an art's progress file and puts them back. What fails is logged, and answered with false.</summary>
public sealed class ProgressSnapshotDebugTool : OrvaneObject
{
    private const string SNAPSHOT_FOLDER_FORMAT = "art_{0}Snapshots";
    private const string PROGRESS_FILE_NAME = "progress.dat";
    private const string SNAPSHOT_PREFIX = "snapshot_";
    private const string SNAPSHOT_EXTENSION = ".dat";
    private const string METADATA_FILE_NAME = "snapshots_metadata.json";

    [Inject] private readonly IOpenedSceneInfo _openedSceneInfo = null!;

    public bool SaveSnapshot(string artName, string snapshotName) => Try("saving", artName, snapshotName, path =>
    {
        // Where the gameplay offers no such service, the file is as its last saving left it, a second ago at most.
        if (_openedSceneInfo.IsGameplayActive) Orl.Get<IProgressSaver>()?.Save();

        var source = ProgressPath(artName);
        if (!File.Exists(source)) return Refuse($"Progress file not found for art: {artName} (path: {source})");

        var progress = File.ReadAllBytes(source);
        OVL.Info($"[ProgressSnapshot] Read {progress.Length} bytes from progress file");
        OVL.Info("[ProgressSnapshot] Saving snapshot to: " + path);
        if (!Directory.Exists(SnapshotFolder(artName)))
            OVL.Info("[ProgressSnapshot] Created directory: " + Directory.CreateDirectory(SnapshotFolder(artName)).FullName);
        Files.Write(path, progress);
        if (!File.Exists(path)) return Refuse("File was NOT created at: " + path);

        OVL.Info($"[ProgressSnapshot] Snapshot file created successfully! Size: {new FileInfo(path).Length} bytes");
        var index = LoadMetadata(artName);
        index.Snapshots.RemoveAll(entry => entry.Name == snapshotName);
        index.Snapshots.Add(new(snapshotName, GameTime.LocalNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture), progress.Length));
        SaveMetadata(artName, index);
        OVL.Info($"[ProgressSnapshot] Saved snapshot '{snapshotName}' for art '{artName}'");
        return true;
    });

    public bool LoadSnapshot(string artName, string snapshotName) => Try("loading", artName, snapshotName, path =>
    {
        if (!File.Exists(path)) return Refuse(NotFound(artName, snapshotName));

        Files.Write(ProgressPath(artName), File.ReadAllBytes(path));
        OVL.Info($"[ProgressSnapshot] Loaded snapshot '{snapshotName}' for art '{artName}'");
        return true;
    });

    public bool DeleteSnapshot(string artName, string snapshotName) => Try("deleting", artName, snapshotName, path =>
    {
        if (!File.Exists(path))
        {
            OVL.Warning("[ProgressSnapshot] " + NotFound(artName, snapshotName));
            return false;
        }

        File.Delete(path);
        var index = LoadMetadata(artName);
        index.Snapshots.RemoveAll(entry => entry.Name == snapshotName);
        SaveMetadata(artName, index);
        OVL.Info($"[ProgressSnapshot] Deleted snapshot '{snapshotName}' for art '{artName}'");
        return true;
    });

    public bool SnapshotExists(string artName, string snapshotName) =>
        FindFault(artName) is null && !string.IsNullOrWhiteSpace(snapshotName) && File.Exists(SnapshotPath(artName, snapshotName));

    public List<SnapshotInfo> GetAvailableSnapshots(string artName)
    {
        if (FindFault(artName) is not { } fault) return LoadMetadata(artName).Snapshots;

        Refuse(fault);
        return [];
    }

    public List<string> GetSnapshotNames(string artName) => GetAvailableSnapshots(artName).ConvertAll(entry => entry.Name);

    private static string? FindFault(string artName) =>
        string.IsNullOrWhiteSpace(artName) ? "Art name cannot be empty"
        : !Files.IsPlainSegment(artName) || artName.Contains("..", StringComparison.Ordinal) ? $"'{artName}' is not the id of an art"
        : null;

    private static string SanitizeFileName(string name) => string.Concat(name.Split(Path.GetInvalidFileNameChars())).Replace(' ', '_');

    private static string ProgressPath(string artName) => Path.Combine(RemoteDataPaths.GetPersistentDataFolderPath(artName), PROGRESS_FILE_NAME);

    private static string SnapshotFolder(string artName) =>
        Path.Combine(PersistentData.Folder, string.Format(CultureInfo.InvariantCulture, SNAPSHOT_FOLDER_FORMAT, artName));

    private static string SnapshotPath(string artName, string snapshotName) =>
        Path.Combine(SnapshotFolder(artName), SNAPSHOT_PREFIX + SanitizeFileName(snapshotName) + SNAPSHOT_EXTENSION);

    private static string NotFound(string artName, string snapshotName) =>
        $"Snapshot '{snapshotName}' not found for art '{artName}' (path: {SnapshotPath(artName, snapshotName)})";

    /// <param name="work">Gets the path of the snapshot's file.</param>
    private bool Try(string doing, string artName, string snapshotName, Func<string, bool> work)
    {
        if (FindFault(artName) is { } fault) return Refuse(fault);
        if (string.IsNullOrWhiteSpace(snapshotName)) return Refuse("Snapshot name cannot be empty");

        // Some systems do not tell capitals apart in the names of files.
        var owner = LoadMetadata(artName).Snapshots.Find(entry =>
            entry.Name != snapshotName && SanitizeFileName(entry.Name).Equals(SanitizeFileName(snapshotName), StringComparison.OrdinalIgnoreCase));
        if (owner is not null) return Refuse($"The file of snapshot '{snapshotName}' belongs to snapshot '{owner.Name}'");

        try
        {
            return work(SnapshotPath(artName, snapshotName));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return Refuse($"Error {doing} snapshot: {error.Message}");
        }
    }

    private bool Refuse(string reason)
    {
        OVL.Error("[ProgressSnapshot] " + reason);
        return false;
    }

    private SnapshotMetadataContainer LoadMetadata(string artName)
    {
        var path = Path.Combine(SnapshotFolder(artName), METADATA_FILE_NAME);
        try
        {
            var entries = File.Exists(path) ? JsonNode.Parse(File.ReadAllText(path))["snapshots"].Children : [];
            return new([.. entries.Select(entry => new SnapshotInfo(entry["name"].Value, entry["createdDate"].Value, entry["fileSizeBytes"].AsLong))]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            OVL.Warning($"[ProgressSnapshot] Error loading metadata for '{artName}': {error.Message}");
            return new([]);
        }
    }

    private void SaveMetadata(string artName, SnapshotMetadataContainer index)
    {
        var path = Path.Combine(SnapshotFolder(artName), METADATA_FILE_NAME);
        var entries = index.Snapshots.Select(entry =>
            new JsonObject { ["name"] = entry.Name, ["createdDate"] = entry.CreatedDate, ["fileSizeBytes"] = entry.FileSizeBytes });
        OVL.Info("[ProgressSnapshot] Saving metadata to: " + path);
        try
        {
            Files.Write(path, new JsonObject { ["snapshots"] = JsonArray.Of(entries) }.ToString());
            OVL.Info("[ProgressSnapshot] Metadata file saved successfully");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Refuse($"Error saving metadata for '{artName}': {error.Message}");
        }
    }
}
