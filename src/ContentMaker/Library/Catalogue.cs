using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using SkiaSharp;

namespace Orvane.ContentMaker.Library;

/// <summary>Writes the two documents from which the game learns what there is: the catalogue and its tags.</summary>
public static class Catalogue
{
    public const string FileName = "ContentConfigV17.json", TagsFileName = "tags.json";

    private static readonly JsonSerializerOptions Format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Write(IReadOnlyList<PlannedCollection> collections, GameWriter writer)
    {
        var catalogue = new JsonObject { ["categories"] = collections.Select(collection => Describe(collection, writer)).ToJson() };
        if (collections.FirstOrDefault(collection => collection.Type == CollectionType.WelcomePack) is { } welcome) catalogue["welcome_pack_id"] = welcome.Id;
        return Encode(catalogue);
    }

    public static byte[] WriteTags(IReadOnlyList<PlannedCollection> collections) => Encode(
        collections.Where(collection => collection.Tags.Length > 0).ToJson(collection => collection.Id, collection => new JsonObject
        {
            ["gallery_tags"] = collection.Tags.ToJson(),
            ["art_tags"] = collection.Arts.ToJson(art => art.Id, art => art.Picture.Tags.ToJson()),
        }));

    private static JsonObject Describe(PlannedCollection collection, GameWriter writer) => new()
    {
        ["id"] = collection.Id,
        ["release_date"] = collection.Release.ToString("dd.MM.yyyy", CultureInfo.InvariantCulture),
        ["type"] = collection.Type.ToString(),
        ["is_premium_only"] = collection.PremiumOnly,
        ["event_length_in_days"] = collection.EventDays,
        ["loading_color"] = Text(collection.Color),
        ["arts"] = collection.Arts.Select(art => Describe(art, collection, writer)).ToJson(),
    };

    private static JsonObject Describe(PlannedArt art, PlannedCollection collection, GameWriter writer)
    {
        var described = new JsonObject
        {
            ["id"] = art.Id,
            ["zip_file_version"] = art.Picture.Version,
            ["spots_count"] = writer.CountElements(art),
            ["loading_color"] = Text(art.Picture.Color is { } color ? SKColor.Parse(color) : collection.Color),
            ["lock_type"] = art.Picture.Lock.ToString(),
        };
        if (art.Picture.Experience is { } experience) described["experience"] = experience;
        return described;
    }

    private static byte[] Encode(JsonObject document) => Encoding.UTF8.GetBytes(document.ToJsonString(Format));

    private static string Text(SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}FF";
}
