using System.Globalization;
using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <inheritdoc cref="ICollectionInfo"/>
public class CollectionInfo : ICollectionInfo
{
    private const string HiddenReleaseDate = "01.01.2025";
    private static readonly TimeSpan NewFor = TimeSpan.FromDays(7);

    // The clock of a device that was reset says less than this: nothing becomes a coming-soon collection by that.
    private static readonly DateTime EarliestNow = new(2017, 1, 2);

    private readonly IClock clock = Orl.Get<IClock>()!;
    private readonly string? releaseDate;

    /// <exception cref="FormatException">There is no release date where one of this type has it.</exception>
    public CollectionInfo(string id, string? releaseDate, CollectionType type, bool isPremiumOnly, int eventLengthInDays, Color loadingColor)
    {
        Id = id;
        this.releaseDate = releaseDate;
        Type = type;
        IsPremiumOnly = isPremiumOnly;
        EventLengthInDays = eventLengthInDays;
        LoadingColor = loadingColor;
        IsPremiumOrUnlockedOnStart = IsPremiumOnly || IsUnlockedOnStart();
        ReleaseDate = ReadReleaseDate();
    }

    public string Id { get; }
    public CollectionArts Arts { get; } = new();
    public DateTime ReleaseDate { get; }
    public CollectionType Type { get; }
    public bool IsPremiumOnly { get; }
    public int EventLengthInDays { get; }
    public Color LoadingColor { get; }
    public bool IsPremiumOrUnlockedOnStart { get; }

    public bool IsDaily() => Type == CollectionType.Daily;

    public IPlayableItemInfo? GetArt(string artId) => Arts[artId];

    public bool IsPremium() => IsPremiumOnly;

    public bool IsComingSoon()
    {
        if (DBs.BuildSettingsDB.ContentSettings.AllContentUnlocked || IsDaily()) return false;

        var now = clock.UtcTime;
        return (now > EarliestNow ? now : EarliestNow) < ReleaseDate;
    }

    public ICollectionInfo Clone(bool cloneArts)
    {
        var clone = new CollectionInfo(Id, releaseDate, Type, IsPremiumOnly, EventLengthInDays, LoadingColor);
        if (cloneArts)
            foreach (var art in Arts) clone.Arts.Add(new ArtInfo(art), art.Id);
        return clone;
    }

    public bool IsNew() => clock.UtcTime is var now && now >= ReleaseDate && now < ReleaseDate + NewFor;

    public bool IsHidden() => Type == CollectionType.Hidden;

    public List<string> GetArtsIDs() => [.. Arts.Select(art => art.Id)];

    public int GetArtIndex(string artId) => Arts.IndexOf(artId);

    public List<IPlayableItemInfo> GetArtsBefore(IPlayableItemInfo art) => [.. Arts.GetRange(0, GetArtIndex(art.Id))];

    public bool IsUnlockedOnStart()
    {
        using var unlockedOnStart = Orl.Get<IUseCaseProvider>()!.CreateInstance<IGalleriesUnlockedOnStart>();
        return unlockedOnStart.GetUnlockedGalleriesOnStart().Contains(Id);
    }

    public override bool Equals(object? other) => other is CollectionInfo collection && collection.GetType() == typeof(CollectionInfo) ? collection.Id == Id : ReferenceEquals(this, other);

    public override int GetHashCode() => Id.GetHashCode();

    private DateTime ReadReleaseDate()
    {
        switch (Type)
        {
            case CollectionType.Normal or CollectionType.Event or CollectionType.WelcomePack:
                return ReadDate(releaseDate);
            case CollectionType.Hidden:
                return ReadDate(HiddenReleaseDate);
            case CollectionType.Daily:
                // Such as "dly_gal_03_2026".
                return Id.Split('_') is [_, _, var month, var year, ..] ? ReadDate($"1.{month}.{year}") : throw new FormatException($"'{Id}' names no month.");
            default:
                OVL.Error((object)"Not supported type!");
                return DateTime.MinValue;
        }
    }

    private static DateTime ReadDate(string? text)
    {
        var parts = (text ?? "").Split('.').SelectMany(part => int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? new[] { number } : []);
        try
        {
            if (parts.ToArray() is [var day, var month, var year, ..]) return new DateTime(year, month, day);
        }
        catch (ArgumentOutOfRangeException)
        {
        }

        throw new FormatException($"'{text}' is no date of day, month and year.");
    }
}
