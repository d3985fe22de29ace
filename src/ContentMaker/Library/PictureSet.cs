using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orvane.ContentMaker.Library;

/// <summary>
/// A folder of source pictures and what its "info.json" tells about them: one collection of the library. What players read
/// about them are terms: GalleriesTitles, GalleriesDesc and ArtsDesc, each with the id.
/// </summary>
public sealed record PictureSet
{
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web)
    {
        Converters = { new JsonStringEnumConverter() }, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <summary>The folder's name.</summary>
    [JsonIgnore] public string Id { get; private init; } = "";

    /// <summary>Its place among the collections.</summary>
    public required int Order { get; init; }

    public CollectionType Type { get; init; }

    /// <summary>Days from the player's first day to the release, negative for before it.</summary>
    public int Released { get; init; } = -365;

    public bool PremiumOnly { get; init; }
    public int EventDays { get; init; }

    /// <summary>Names from the menu's list of tags.</summary>
    public string[] Tags { get; init; } = [];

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
            return JsonSerializer.Deserialize<PictureSet>(stream, Format)! with { Id = name.Split('/')[0] };
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"Pictures/{name}: {exception.Message}", exception);
        }
    }
}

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
    public string[] Tags { get; init; } = [];

    public LockType Lock { get; init; }
    public int? Experience { get; init; }

    /// <summary>Fills the tile that waits for its preview; without one, the colour of the set does.</summary>
    public string? Color { get; init; }

    /// <summary>Edge of a whole spot in picture units: large ones make a quick picture.</summary>
    public double Spot { get; init; } = 13;

    /// <summary>The long side of its patterns for gems and stitches; none for as many cells as its detail needs.</summary>
    public int? Cells { get; init; }

    /// <summary>Where the square preview looks at a picture that is not square: 0 at its top or left, 1 at its end.</summary>
    public float Focus { get; init; } = 0.5f;
}
