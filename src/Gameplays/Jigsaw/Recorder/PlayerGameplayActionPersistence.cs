using System.Globalization;
using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.Jigsaw;

public interface IPlayerGameplayActionPersistence
{
    void Save(RecordData data);

    /// <summary>The text of every file in the folder, those of other arts too, by its path.</summary>
    Dictionary<string, string> LoadRaw();

    void Delete(string path);
}

/// <summary>Keeps each record as a file of its own.</summary>
public sealed class PlayerGameplayActionPersistence(FileDataPath location) : IPlayerGameplayActionPersistence
{
    public void Save(RecordData data)
    {
        if (!data.HasAnyValue) return;

        Directory.CreateDirectory(location.RootFolder);
        Files.Write(location.GetNewFilePath(), DataZipper.Zip(data.ToJson().ToString()).Base64EncodedData);
    }

    public Dictionary<string, string> LoadRaw() =>
        Directory.Exists(location.RootFolder) ? Directory.GetFiles(location.RootFolder).ToDictionary(path => path, File.ReadAllText) : [];

    public void Delete(string path) => File.Delete(path);
}

public readonly record struct FileDataPath(string RootFolder, string FileName, string Extension)
{
    /// <summary>A file of the same second may still be on its way, so the name is a free one.</summary>
    public string GetNewFilePath()
    {
        var start = Path.Combine(RootFolder, $"{FileName}_{GameTime.UtcNow.ToReadableFilename()}");
        var path = start + Extension;
        for (var number = 2; File.Exists(path); number++) path = $"{start}_{number}{Extension}";
        return path;
    }
}

public readonly record struct ZipEncoded(string Base64EncodedData);

public static class DataZipper
{
    public const string RECORD_NAME = "record.json";

    public static ZipEncoded Zip(string json) => new(Base64.Encode(MultiEntriesZipper.Zip([new ZipEntry(RECORD_NAME, Encoding.ASCII.GetBytes(json))])));
}

public static class DataExtension
{
    /// <summary>Ids are numbers and all other values texts: the service expects them so.</summary>
    public static JsonObject ToJson(this RecordData data) => !data.IsValid ? new() : new()
    {
        ["screen_resolution"] = new JsonObject { ["width"] = Fixed(Screen.Width, 4), ["height"] = Fixed(Screen.Height, 4) },
        ["extracted"] = ListOf(data.Extracted, Item),
        ["correctly_placed"] = ListOf(data.CorrectlyPlaced, Item),
        ["incorrectly_placed"] = ListOf(data.IncorrectlyPlaced, Item),
        ["camera_viewports"] = ListOf(data.CameraViewports, view => new()
        {
            ["bottom_left_point"] = Point(view.BottomLeftPoint), ["top_right_point"] = Point(view.TopRightPoint), ["timestamp"] = Fixed(view.Time, 2),
        }),
        ["scroll_viewports"] = ListOf(data.ScrollPositions, tray => new() { ["position"] = Fixed(tray.Position, 3), ["timestamp"] = Fixed(tray.Time, 2) }),
    };

    private static JsonObject Item(ItemRecord item) => new() { ["id"] = item.ItemId, ["timestamp"] = Fixed(item.Time, 2) };

    private static JsonObject Point(Vector2 point) => new() { ["x"] = Fixed(point.X, 4), ["y"] = Fixed(point.Y, 4) };

    private static string Fixed(float value, int decimals) => value.ToString($"F{decimals}", CultureInfo.InvariantCulture);

    private static JsonArray ListOf<T>(List<T> records, Func<T, JsonObject> describe) => [.. records.Select(describe)];
}
