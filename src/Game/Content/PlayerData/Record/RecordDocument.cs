using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>The text of a record, read as far as that can be done on any thread. It serves one record, which takes over its arts.</summary>
/// <param name="text">Empty for a new record.</param>
public sealed class RecordDocument(string text)
{
    public JsonObject Json { get; } = text.Length == 0 ? new JsonObject() : JsonNode.Parse(text).AsObject;

    public List<ArtProgressPersistentInfo> Arts => field ??= PlayerData.ReadArts(Json);

    /// <summary>Reads beside the frames: thousands of arts take longer than one.</summary>
    public static Task<RecordDocument> ReadLater(string text, int newestFormat) => Jobs.Run(() =>
    {
        var document = new RecordDocument(text);
        // Of a newer format nothing is known but its number.
        if (PlayerData.FormatOf(document.Json) <= newestFormat) _ = document.Arts;
        return document;
    });
}
