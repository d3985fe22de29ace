using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using SkiaSharp;

namespace Orvane.ContentMaker.Library;

/// <summary>Writes the two documents from which the game learns what there is: the catalogue and its tags.</summary>
public static class Catalogue
{
    public const string FileName = "ContentConfigV17.json";

    private static readonly JsonSerializerOptions Format = new()
    {
        WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = System.Text.Json.Serialization.JsonIgnoreCondition.WhenWritingNull,
    };

    public static void Write(string folder, IReadOnlyList<PlannedCollection> collections, IReadOnlyDictionary<string, ArtFacts> facts)
    {
        Save(Path.Combine(folder, "tags.json"), collections.Where(collection => collection.Tags.Length > 0).ToDictionary(collection => collection.Id, collection => new
        {
            gallery_tags = collection.Tags,
            art_tags = collection.Arts.ToDictionary(art => art.Id, art => art.Picture.Tags),
        }));

        Save(Path.Combine(folder, FileName), new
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
                    spots_count = facts[art.Id].Spots,
                    loading_color = facts[art.Id].LoadingColor,
                    lock_type = art.Picture.Lock.ToString(),
                    experience = art.Picture.Experience,
                }),
            }),
            welcome_pack_id = collections.FirstOrDefault(collection => collection.Type == CollectionType.WelcomePack)?.Id,
        });
    }

    private static string Text(SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}FF";

    private static void Save<T>(string file, T document)
    {
        File.WriteAllText(file + ".new", JsonSerializer.Serialize(document, Format));
        File.Move(file + ".new", file, true);
    }
}
