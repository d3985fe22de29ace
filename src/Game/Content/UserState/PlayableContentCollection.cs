using Orvane.BusinessLogic;

namespace Orvane.Content;

public interface IUnlockableContentCollection : IPlayableContentCollection
{
    bool IsUnlocked { get; }
    bool IsHidden { get; }
}

/// <summary>A collection of the catalogue, as the player has it.</summary>
public class PlayableContentCollection : OrvaneObject, IUnlockableContentCollection, IPlayableCollectionType
{
    [Inject] private readonly IContentUnlockStateManager _contentUnlockStateManager = null!;
    private readonly ICollectionInfo info;
    private readonly List<IPlayableContentItem> items;

    public PlayableContentCollection(LegacyAccessCache cache, ICollectionInfo info, PlayableCollectionType type)
    {
        (this.info, PlayableCollectionType) = (info, type);
        items = [.. info.Arts.Select(art => cache.GetItem(art.Id) ?? CreateItem(cache, art))];
    }

    public OrvaneEventSource OnChanged { get; set; } = new();

    public PlayableCollectionType PlayableCollectionType { get; }
    public string Id => info.Id;
    public DateTime ReleaseDate => info.ReleaseDate;
    public IEnumerable<IPlayableContentItem> Items => items;
    public bool IsUnlocked => _contentUnlockStateManager.GetCollectionUnlockState(this).IsUnlocked;
    public bool IsHidden => _contentUnlockStateManager.GetCollectionUnlockState(this).IsHidden;

    private PlayableContentItem CreateItem(LegacyAccessCache cache, IPlayableItemInfo art)
    {
        var item = new PlayableContentItem(art, this);
        cache.AddItem(art.Id, item);
        return item;
    }
}
