using System.Text;

namespace Orvane.Content;

/// <inheritdoc cref="IContentProgressAccess"/>
public class ContentProgressAccess : OrvaneObject, IContentProgressAccess
{
    [AutoDispose] private readonly ContentProgressContainer container = new();
    private IPlayerDataFacade record = null!;

    /// <summary>Objects that were handed out before belong to no record any more.</summary>
    public void FillData(IPlayerDataFacade newRecord)
    {
        record = newRecord;
        container.FillCollections(newRecord);
    }

    public ICollectionProgress? GetCollectionProgress(string collectionId) =>
        container.Exist(collectionId) ? container.GetCollection(collectionId) : null;

    public IPlayableItemProgress? GetArtProgress(string artId, string collectionId) =>
        GetCollectionProgress(collectionId)?.GetEntireArts() is { } arts && arts.ContainsKey(artId) ? arts[artId] : null;

    public ICollectionProgress GetCollectionProgressToModify(string collectionId)
    {
        if (GetCollectionProgress(collectionId) is { } known) return known;

        var collection = UsingObjectScope(() => new CollectionProgressPersistentInfo { CollectionID = collectionId });
        record.CollectionProgressPersistentInfo.Add(collection);
        return container.CreateCollection(collection);
    }

    public IPlayableItemProgress GetArtProgressToModify(string artId, string collectionId)
    {
        var collection = GetCollectionProgressToModify(collectionId);
        var arts = collection.GetEntireArts();
        if (arts.ContainsKey(artId)) return arts[artId];

        var art = new ArtProgressPersistentInfo { ArtId = artId, ArtCollectionId = collectionId };
        record.ArtProgressPersistentInfos.Add(art);
        ContentProgressContainer.AddArtToCollection(art, collection);
        return arts[artId];
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var (number, collection) in container.Collections.Index())
        {
            text.AppendLine($"{number}.{collection.CollectionID}");
            foreach (var (place, art) in collection.GetEntireArts().Index()) text.AppendLine($"\t{place}. {art.ArtId}");
        }

        return text.ToString();
    }
}
