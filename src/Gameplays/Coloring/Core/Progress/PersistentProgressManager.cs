using System.Text;
using Orvane.Content;

namespace Orvane.Gameplays.Coloring;

/// <summary>Keeps the progress of one art in its folder. What lies there of one that was finished earlier may be somebody else's, and is left alone.</summary>
public sealed class PersistentProgressManager
{
    private const string ART_SHAPES_PROGRESS_V1_FORMAT = "{0}_shapes.dat";
    private const string ART_SHAPES_PROGRESS_V2_FORMAT = "{0}_shapes_v2.dat";
    private const string ART_SPOTS_PROGRESS_FORTMAT = "{0}_spots.dat";

    private readonly string _artID;
    private readonly bool wasFinished;
    private readonly LocalArtsCache cache;

    public PersistentProgressManager(string artID, bool wasFinished = false)
    {
        (_artID, this.wasFinished) = (artID, wasFinished);
        var caches = Orl.Get<IColoringPersistentProgressManagerCache>()!;
        // Somebody else may have played meanwhile.
        if (caches.cache?.Boards != PlayerBoards.Folder) caches.cache = new LocalArtsCache(PlayerBoards.Folder);
        cache = caches.cache;
    }

    /// <summary>Spots alone count for nothing.</summary>
    public bool IsProgressAvailable => ProgressFiles.Exists(ShapesFile) || File.Exists(LegacyShapesFile);

    private string LegacyShapesFile => GetFile(ART_SHAPES_PROGRESS_V1_FORMAT);
    private string ShapesFile => GetFile(ART_SHAPES_PROGRESS_V2_FORMAT);
    private string SpotsFile => GetFile(ART_SPOTS_PROGRESS_FORTMAT);

    /// <summary>The record that the game goes on writing in; it is read from the files once a run.</summary>
    /// <exception cref="IOException">A file cannot be read just now, as while another program holds it. It is not damaged by that.</exception>
    public SerializableArtProgress GetProgress()
    {
        if (IsProgressAvailable && cache.ContainsProgress(_artID)) return cache.GetProgress(_artID);

        var progress = new SerializableArtProgress();
        if (IsProgressAvailable)
        {
            // The older file stays until the newer one is written, and is worth nothing beside it.
            var isLegacy = !ProgressFiles.Exists(ShapesFile);
            var shapesFile = isLegacy ? LegacyShapesFile : ShapesFile;
            var areShapesRead = TryRead(shapesFile, file => progress.DeserializeShapes(new DataControlByVersion<byte[]>(file, isLegacy ? 1 : 2)));
            var areSpotsRead = !ProgressFiles.Exists(SpotsFile)
                || TryRead(SpotsFile, file => progress.DeserializeSpots(Encoding.UTF8.GetString(file).ReplaceLineEndings("\n").Split('\n')));
            // What could not be read may still be saved by somebody who knows more.
            if (!areShapesRead) KeepDamaged(shapesFile);
            if (!areSpotsRead) KeepDamaged(SpotsFile);
        }

        // Only now: what is known here is saved over the files, also when the art could not be opened.
        cache.AddProgress(_artID, progress);
        return progress;
    }

    public void SaveProgress()
    {
        if (wasFinished || !cache.ContainsProgress(_artID)) return;

        var progress = cache.GetProgress(_artID);
        var lines = new StringBuilder();
        foreach (var line in progress.GetSerializedSpotsProgress()) lines.AppendLine(line);
        ProgressFiles.Write((ShapesFile, progress.GetSerialzedShapesProgress()), (SpotsFile, Encoding.UTF8.GetBytes(lines.ToString())));
        File.Delete(LegacyShapesFile);
    }

    /// <summary>The names speak of PNG, the readers go by the content.</summary>
    public void SavePreview(Texture normal, Texture mini)
    {
        if (wasFinished) return;

        TryCreateFolderForData();
        Files.Write(RemoteDataPaths.GetPersistentArtPreviewPath(_artID), normal.EncodeJpeg(75));
        Files.Write(RemoteDataPaths.GetPersistentArtMiniPreviewPath(_artID), mini.EncodeJpeg(75));
    }

    private void TryCreateFolderForData() => Directory.CreateDirectory(RemoteDataPaths.GetPersistentDataFolderPath(_artID));

    private bool TryRead(string file, Action<byte[]> read)
    {
        var content = ProgressFiles.Read(file)!;
        try
        {
            read(content);
            return true;
        }
        // The disk has done its part: whatever is wrong now is damage.
        catch (Exception exception) when (exception is InvalidDataException or IOException)
        {
            OVL.Error($"The progress of art '{_artID}' cannot be read from {Path.GetFileName(file)}: {exception.Message}");
            return false;
        }
    }

    // A copy: without its file of shapes the art would count as not begun, and lose its spots, until the next save.
    private void KeepDamaged(string file)
    {
        try
        {
            File.Copy(file, file + ".damaged", overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            OVL.Warning($"No copy of {Path.GetFileName(file)} could be kept: {exception.Message}");
        }
    }

    private string GetFile(string format) => Path.Combine(RemoteDataPaths.GetPersistentDataFolderPath(_artID), string.Format(format, _artID));
}
