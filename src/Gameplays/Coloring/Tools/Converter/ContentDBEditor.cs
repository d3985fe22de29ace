using Orvane.Content.Format;

namespace Orvane.Gameplays.Coloring;

/// <summary>Adds arts to a catalogue, and takes them out.</summary>
public sealed class ContentDBEditor(ContentModel db)
{
    public ContentModel Content => db;

    public bool IsCategoryAvailable(string categoryID) => GetCategory(categoryID) is not null;

    public CategoryModel? GetCategory(string id) => db.categories.Find(category => category.id == id);

    /// <summary>The art leaves the collection that it was in, and all else that was known of it is forgotten.</summary>
    public void AddArt(string categoryId, string artId, int spotsCount)
    {
        try
        {
            if (!IsCategoryAvailable(categoryId)) db.categories.Add(new CategoryModel { id = categoryId, releaseDate = "1.1.2025" });
            RemoveArt(artId);
            GetCategory(categoryId)!.arts.Add(new ArtModel { id = artId, spotsCount = spotsCount });
        }
        catch (Exception exception)
        {
            Log.Failure(exception);
        }
    }

    public void RemoveArt(string id)
    {
        foreach (var category in db.categories) category.arts.RemoveAll(art => art.id == id);
    }
}
