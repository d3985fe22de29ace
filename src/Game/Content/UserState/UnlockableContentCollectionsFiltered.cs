namespace Orvane.Content;

public enum ContentVisibility
{
    Available = 0,
    Hidden = 1,
}

/// <summary>Those that the library shows, or those that it hides. What invites the player to something is among both.</summary>
public class UnlockableContentCollectionsFiltered : OrvaneObject, IUnlockableContentCollections
{
    private readonly IUnlockableContentCollections collections;
    private readonly ContentVisibility visibility;

    public UnlockableContentCollectionsFiltered(IUnlockableContentCollections collections, ContentVisibility visibility)
    {
        (this.collections, this.visibility) = (collections, visibility);
        collections.OnChanged += CreateHandler(OnChanged);
    }

    public OrvaneEventSource OnChanged { get; set; } = new();

    public IEnumerable<IUnlockableContentCollection> Collections => collections.Collections.Where(IsVisible);

    public IEnumerable<IPlayableContentItem> AllItems => Collections.SelectMany(collection => collection.Items);

    private bool IsVisible(IUnlockableContentCollection collection) => visibility == ContentVisibility.Hidden
        ? collection.IsHidden
        : !collection.IsHidden || collection.IsCallToAction();
}
