using Orvane.Content.Format;
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>
/// Makes the library of the catalogue's document. One bad entry costs that entry alone. The ids become names of files
/// and folders, so an id that is more than a plain name counts as a bad entry.
/// </summary>
public static class ContentReader
{
    public static ContentInfo Read(ContentModel model)
    {
        var content = new ContentInfo();
        content.Fill([.. model.categories.Select(CollectionReader.Read).OfType<CollectionInfo>()]);
        return content;
    }

    internal static bool IsSafe(string? id) =>
        Files.IsPlainSegment(id) && !id!.Contains("..") && !id.Any(character => character is '*' or '?' || char.IsControl(character));
}

public static class CollectionReader
{
    /// <summary>None for a collection that this program cannot show.</summary>
    public static CollectionInfo? Read(CategoryModel category)
    {
        if (!ContentReader.IsSafe(category.id))
        {
            OVL.Error((object)$"A collection is left out: its id '{category.id}' is no plain name.");
            return null;
        }

        if (!Enum.IsDefined(category.type))
        {
            OVL.Debug("New not supported category type!");
            return null;
        }

        CollectionInfo collection;
        try
        {
            collection = new CollectionInfo(
                category.id!, category.releaseDate, (CollectionType)category.type, category.isPremiumOnly, category.eventLengthInDays, category.loadingColor);
        }
        catch (FormatException exception)
        {
            OVL.Error((object)$"Collection '{category.id}' is left out: {exception.Message}");
            return null;
        }

        foreach (var art in category.arts)
            if (ArtReader.Read(art, collection) is { } read) collection.Arts.Add(read, read.Id);
        return collection;
    }
}

public static class ArtReader
{
    /// <summary>None for an art that this program cannot show.</summary>
    public static ArtInfo? Read(ArtModel art, ICollectionInfo collection)
    {
        if (!ContentReader.IsSafe(art.id))
        {
            OVL.Error((object)$"An art of '{collection.Id}' is left out: its id '{art.id}' is no plain name.");
            return null;
        }

        try
        {
            return new ArtInfo(art.id!, art.zipFileVersion, art.spotsCount, art.loadingColor, collection, art.Exp, Check(art.lockedType));
        }
        catch (FormatException exception)
        {
            OVL.Error((object)$"Art '{art.id}' is left out: {exception.Message}");
            return null;
        }
    }

    private static ArtLockedType Check(ArtLockedType type)
    {
        if (Enum.IsDefined(type)) return type;

        OVL.Error((object)$"Unknown ArtLockType: {(int)type}, returning Dynamic");
        return ArtLockedType.Dynamic;
    }
}
