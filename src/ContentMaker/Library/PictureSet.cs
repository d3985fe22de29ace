using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orvane.ContentMaker.Library;

/// <summary>
/// A folder of source pictures and what its "info.json" tells about them: one collection of the library. What players read
/// about them are terms: GalleriesTitles, GalleriesDesc and ArtsDesc, each with the id.
/// </summary>
/// <remarks>What has a usual value is no "init" member: the reader that the build writes would set those in any case, to nothing.</remarks>
public sealed record PictureSet
{
    /// <summary>The folder's name.</summary>
    [JsonIgnore] public string Id { get; private init; } = "";

    /// <summary>Its place among the collections, in which levels open them: a new one in the middle locks a later one again for players who had it.</summary>
    public required int Order { get; init; }

    public CollectionType Type { get; init; }

    /// <summary>
    /// Days from the player's first day to the release, negative for before it. Until then the library counts the days; for the
    /// collection to be open after them, at any level, "GameConfigDB.json" names it among those of the welcome pack.
    /// </summary>
    public int Released { get; set; } = -365;

    public bool PremiumOnly { get; init; }
    public int EventDays { get; init; }

    /// <summary>Names from the menu's list of tags.</summary>
    public string[] Tags { get; set; } = [];

    /// <summary>Ground of the cover.</summary>
    public required string Color { get; init; }

    public required SourcePicture[] Pictures { get; init; }

    public static IReadOnlyList<PictureSet> ReadAll() =>
        [.. Resources.Names.Where(name => name.EndsWith("/info.json")).Select(Read).OrderBy(set => set.Order)];

    private static PictureSet Read(string name)
    {
        using var stream = Resources.Open(name);
        try
        {
            return JsonSerializer.Deserialize(stream, PictureSetFormat.Default.PictureSet)! with { Id = name.Split('/')[0] };
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"Pictures/{name}: {exception.Message}", exception);
        }
    }
}

/// <summary>How that file is read; written by the build.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web, UseStringEnumConverter = true, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow)]
[JsonSerializable(typeof(PictureSet))]
internal sealed partial class PictureSetFormat : JsonSerializerContext;

/// <summary>The kinds of collections, by the names that the catalogue uses.</summary>
public enum CollectionType { Normal, Event, Daily, WelcomePack, Hidden }

/// <summary>How an art is locked at first, by the names that the catalogue uses.</summary>
public enum LockType { Dynamic, Unlocked, LockedByAd, CoinLocked }

/// <summary>One source picture; its file is "id.svg" in the folder of its set.</summary>
public sealed record SourcePicture
{
    /// <summary>For drawings about which nothing is told.</summary>
    public static readonly SourcePicture Unnamed = new() { Id = "" };

    public required string Id { get; init; }

    /// <summary>Names from the menu's list of tags.</summary>
    public string[] Tags { get; set; } = [];

    public LockType Lock { get; init; }
    public int? Experience { get; init; }

    /// <summary>Fills the tile that waits for its preview; without one, the colour of the set does.</summary>
    public string? Color { get; init; }

    /// <summary>Edge of a whole spot in picture units: large ones make a quick picture.</summary>
    public double Spot { get; set; } = 13;

    /// <summary>Raised when the drawing changes: who has not begun it gets the new one.</summary>
    public int Version { get; set; } = 1;

    /// <summary>The long side of its patterns for gems and stitches; none for as many cells as its detail needs.</summary>
    public int? Cells { get; init; }

    /// <summary>Where the square preview looks at a picture that is not square: 0 at its top or left, 1 at its end.</summary>
    public float Focus { get; set; } = 0.5f;
}
