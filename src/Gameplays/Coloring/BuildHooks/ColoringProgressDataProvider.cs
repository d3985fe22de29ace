using Orvane.Content;

namespace Orvane.Gameplays.Coloring;

/// <summary>Whether an art has progress is told by its files.</summary>
[AutoRegister]
public sealed class ColoringProgressDataProvider : OrvaneObject, IProgressDataAvailability
{
    private const string SHAPES_PROGRESS_FILE = "{0}_shapes_v2.dat";
    private const string SPOTS_PROGRESS_FILE = "{0}_spots.dat";

    public bool IsProgressDataAvailable(string artID)
    {
        var folder = RemoteDataPaths.GetPersistentDataFolderPath(artID);
        return ProgressFiles.Exists(Path.Combine(folder, string.Format(SHAPES_PROGRESS_FILE, artID)))
            && ProgressFiles.Exists(Path.Combine(folder, string.Format(SPOTS_PROGRESS_FILE, artID)));
    }
}
