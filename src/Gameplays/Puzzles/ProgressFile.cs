using System.Globalization;
using System.Text;
using Orvane.Content;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.Puzzles;

/// <summary>"progress.dat" of an art: the numbers of the pieces that lie, in the order they were laid, as in ["12","3"].</summary>
public static class ProgressFile
{
    private const string PROGRESS_FILE_NAME = "progress.dat";

    public static string PathOf(string artID) => Path.Combine(RemoteDataPaths.GetPersistentDataFolderPath(artID), PROGRESS_FILE_NAME);

    public static string Load(string artID) => new PersistenceRepository(PathOf(artID)).Load();

    public static void Save(string artID, string text) => new PersistenceRepository(PathOf(artID)).Save(text);

    public static string ToText(IEnumerable<int> ids) => ids.ToJSONArray().ToString();

    /// <summary>Each number once. A text that is no such list gives none, and its file is put aside so that nothing is saved over it.</summary>
    public static List<int> Parse(string artID, string text)
    {
        if (text.Length == 0) return [];

        if (JsonNode.TryParse(text, out var list) && list.IsArray && list.Children.All(id => NumberOf(id) >= 1))
            return [.. list.Children.Select(NumberOf).Distinct()];

        Log.Warning($"The progress of art '{artID}' cannot be read. It is kept as '{PROGRESS_FILE_NAME}.damaged', and the puzzle begins anew.");
        if (File.Exists(PathOf(artID))) File.Move(PathOf(artID), PathOf(artID) + ".damaged", overwrite: true);
        return [];

        static int NumberOf(JsonNode id) => int.TryParse(id.Value, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}

public interface IPersistenceRepository
{
    void Save(string text);

    /// <summary>The empty text if nothing was saved.</summary>
    string Load();
}

/// <summary>One text file.</summary>
public sealed class PersistenceRepository(string path) : IPersistenceRepository
{
    public void Save(string text) => ProgressFiles.Write((path, Encoding.UTF8.GetBytes(text)));

    public string Load() => Encoding.UTF8.GetString(ProgressFiles.Read(path) ?? []);
}
