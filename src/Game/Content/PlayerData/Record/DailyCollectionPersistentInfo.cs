using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>A month of daily arts, as older records kept it: apart from the other collections, and with its arts.</summary>
public interface IDailyCollectionPersistentInfo : ICollection, IObservableForChange, IJsonSerializable
{
    IPlayerDataList<IArtProgressPersistentInfo> Arts { get; }

    /// <inheritdoc cref="IArtProgressPersistentInfo.MergeUnknownData"/>
    void MergeUnknownData(IDailyCollectionPersistentInfo local, IDailyCollectionPersistentInfo cloud) { }
}

/// <inheritdoc cref="IDailyCollectionPersistentInfo"/>
public class DailyCollectionPersistentInfo : CollectionProgressPersistentInfo, IDailyCollectionPersistentInfo
{
    private const string ARTS_KEY = "ARTS_KEY";

    [AutoDispose] private readonly ListObservableForChange<IArtProgressPersistentInfo> arts = new();

    public DailyCollectionPersistentInfo() => arts.OnChanged += CreateHandler(OnChanged);

    /// <summary>A copy of the id, the order and the arts.</summary>
    public DailyCollectionPersistentInfo(IDailyCollectionPersistentInfo other) : this()
    {
        (CollectionID, UnlockOrder) = (other.CollectionID, other.UnlockOrder);
        foreach (var art in other.Arts) arts.Add(new ArtProgressPersistentInfo(art));
    }

    public DailyCollectionPersistentInfo(JsonNode json) : base(json)
    {
        json = json.AsObject;
        if (json.Has(ARTS_KEY))
            foreach (var art in json[ARTS_KEY].AsArray) arts.Add(new ArtProgressPersistentInfo(art));
        arts.OnChanged += CreateHandler(OnChanged);
    }

    public IPlayerDataList<IArtProgressPersistentInfo> Arts => arts;

    /// <summary>Never: every player has the dailies.</summary>
    public override bool WasUnlockedByLevel { get => false; set { } }

    public override JsonNode SerializeToJson()
    {
        var json = new JsonObject { [CATEGORY_ID_KEY] = CollectionID, [ARTS_KEY] = arts.SerializeToJson() };
        if (UnlockOrder != NoUnlockOrder) json[UNLOCK_ORDER] = UnlockOrder;
        if (UnlockTime is { } time) json[UNLOCK_TIME] = time.IndependentFormat();
        return json;
    }
}
