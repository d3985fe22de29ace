using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using SkiaSharp;

namespace Orvane.ContentMaker.Library;

/// <summary>Writes the two documents from which the game learns what there is: the catalogue and its tags.</summary>
public static class Catalogue
{
    public const string FileName = "ContentConfigV17.json", TagsFileName = "tags.json";

    private static readonly JsonSerializerOptions Format = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = System.Text.Json.Serialization.JsonIgnoreCondition.WhenWritingNull,
    };

    public static byte[] Write(IReadOnlyList<PlannedCollection> collections, GameWriter writer) => JsonSerializer.SerializeToUtf8Bytes(new
    {
        categories = collections.Select(collection => new
        {
            id = collection.Id,
            release_date = collection.Release.ToString("dd.MM.yyyy", CultureInfo.InvariantCulture),
            type = collection.Type.ToString(),
            is_premium_only = collection.PremiumOnly,
            event_length_in_days = collection.EventDays,
            loading_color = Text(collection.Color),
            arts = collection.Arts.Select(art => new
            {
                id = art.Id,
                zip_file_version = 1,
                spots_count = writer.CountElements(art),
                loading_color = Text(art.Picture.Color is { } color ? SKColor.Parse(color) : collection.Color),
                lock_type = art.Picture.Lock.ToString(),
                experience = art.Picture.Experience,
            }),
        }),
        welcome_pack_id = collections.FirstOrDefault(collection => collection.Type == CollectionType.WelcomePack)?.Id,
    }, Format);

    public static byte[] WriteTags(IReadOnlyList<PlannedCollection> collections) => JsonSerializer.SerializeToUtf8Bytes(
        collections.Where(collection => collection.Tags.Length > 0).ToDictionary(collection => collection.Id, collection => new
        {
            gallery_tags = collection.Tags,
            art_tags = collection.Arts.ToDictionary(art => art.Id, art => art.Picture.Tags),
        }), Format);

    private static string Text(SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}FF";
}
