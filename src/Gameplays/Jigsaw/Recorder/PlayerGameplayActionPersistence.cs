using System.Globalization;
using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.Jigsaw;

/// <summary>Keeps records as files: the Base64 of an archive that holds "record.json".</summary>
public sealed class PlayerGameplayActionPersistence(string rootFolder, string fileName)
{
    public const string RECORD_NAME = "record.json";

    public void Save(RecordData data)
    {
        if (!data.HasAnyValue) return;

        Directory.CreateDirectory(rootFolder);
        var archive = MultiEntriesZipper.Zip([new ZipEntry(RECORD_NAME, Encoding.ASCII.GetBytes(ToJson(data).ToString()))]);
        Files.Write(GetNewFilePath(), Base64.Encode(archive));
    }

    /// <summary>The text of every file in the folder, those of other arts too, by its path.</summary>
    public Dictionary<string, string> LoadRaw() =>
        Directory.Exists(rootFolder) ? Directory.GetFiles(rootFolder).ToDictionary(path => path, File.ReadAllText) : [];

    public void Delete(string path) => File.Delete(path);

    /// <summary>A file of the same second may still be on its way.</summary>
    private string GetNewFilePath()
    {
        var start = Path.Combine(rootFolder, $"{fileName}_{GameTime.UtcNow.ToReadableFilename()}");
        return Enumerable.Range(1, int.MaxValue).Select(number => number == 1 ? $"{start}.dat" : $"{start}_{number}.dat").First(path =>
            !File.Exists(path));
    }

    /// <summary>Ids are numbers and all other values texts: the service expects them so.</summary>
    private static JsonObject ToJson(RecordData data) => new()
    {
        ["screen_resolution"] = new JsonObject { ["width"] = Fixed(Screen.Width, 4), ["height"] = Fixed(Screen.Height, 4) },
        ["extracted"] = ListOf(data.Extracted, Item),
        ["correctly_placed"] = ListOf(data.CorrectlyPlaced, Item),
        ["incorrectly_placed"] = ListOf(data.IncorrectlyPlaced, Item),
        ["camera_viewports"] = ListOf(data.CameraViewports, view =>
            new() { ["bottom_left_point"] = Point(view.BottomLeftPoint), ["top_right_point"] = Point(view.TopRightPoint),
                ["timestamp"] = Fixed(view.Time, 2) }),
        ["scroll_viewports"] = ListOf(data.ScrollPositions, tray => new() { ["position"] = Fixed(tray.Position, 3), ["timestamp"] = Fixed(tray.Time, 2) }),
    };

    private static JsonObject Item(ItemRecord item) => new() { ["id"] = item.ItemId, ["timestamp"] = Fixed(item.Time, 2) };

    private static JsonObject Point(Vector2 point) => new() { ["x"] = Fixed(point.X, 4), ["y"] = Fixed(point.Y, 4) };

    private static string Fixed(float value, int decimals) => value.ToString($"F{decimals}", CultureInfo.InvariantCulture);

    private static JsonArray ListOf<T>(List<T> records, Func<T, JsonObject> describe) => [.. records.Select(describe)];
}
