using System.Globalization;
using Orvane.Configuration;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <inheritdoc cref="IPlayableItemInfo"/>
public class ArtInfo : IPlayableItemInfo
{
    private readonly ArtLockedType lockedType;
    private readonly int dayInMonth = -1;

    /// <exception cref="FormatException">The id of a daily art names no day of its collection's month.</exception>
    public ArtInfo(string id, int contentVersion, int spotsCount, Color loadingColor, ICollectionInfo collection, int? exp, ArtLockedType lockedType)
    {
        Id = id;
        ConentVersion = contentVersion;
        SpotsCount = spotsCount;
        LoadingColor = loadingColor;
        CollectionInfo = collection;
        Exp = exp;
        this.lockedType = lockedType;
        if (collection.IsDaily()) dayInMonth = ReadDay(id, collection.ReleaseDate);
    }

    /// <summary>A copy in the same collection.</summary>
    public ArtInfo(IPlayableItemInfo art) : this(art, art.CollectionInfo)
    {
    }

    private ArtInfo(IPlayableItemInfo art, ICollectionInfo collection)
        : this(art.Id, art.ConentVersion, art.SpotsCount, art.LoadingColor, collection, art.Exp, art.GetLockType())
    {
    }

    public string Id { get; }
    public int ConentVersion { get; }
    public int SpotsCount { get; }
    public Color LoadingColor { get; }
    public ICollectionInfo CollectionInfo { get; }
    public int? Exp { get; }

    public DateTime ReleaseDate => new(CollectionInfo.ReleaseDate.Year, CollectionInfo.ReleaseDate.Month, DayInMonth, 0, 0, 0, DateTimeKind.Local);

    public int DayInMonth => CollectionInfo.IsDaily() ? dayInMonth : -1;

    public IPlayableItemInfo Clone(ICollectionInfo collection) => new ArtInfo(this, collection);

    public bool IsForFacebookLike() => Id == DBs.GameConfigDB.facebookArt && CollectionInfo.Id == DBs.GameConfigDB.facebookArtGallery;

    public bool IsDailyForToday(DateTime localDate) => ReleaseDate.Date == localDate.Date;

    public bool IsDailyForFuture(DateTime localDate) => ReleaseDate.Date > localDate.Date;

    public ArtLockedType GetLockType() => lockedType;

    /// <summary>The finished picture, as it lies on the device.</summary>
    public Texture? GetOriginalArt() => Orl.Get<IRemoteDataAccess>()!.GetArtRemoteData(Id).GetPreview().GetPreviewTexture(TextureSize.Normal);

    /// <summary>The third part of an id such as "dly_pic_07_03_2026".</summary>
    private static int ReadDay(string id, DateTime month) =>
        id.Split('_') is [_, _, var text, ..] && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var day)
        && day >= 1 && day <= DateTime.DaysInMonth(month.Year, month.Month)
            ? day
            : throw new FormatException($"'{id}' names no day of {month:MM.yyyy}.");
}
