/*
 * Fills the library tab with collections and filters them by tag. The controller orders the
 * collections, hands them to the view and asks for a reload of the scene when their ids change;
 * opening and closing come from its base class. The view shows one tag at a time and stores the
 * scroll position under that tag, so _currentTag has to match what the list holds whenever a
 * position is saved.
 */
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>The library: all collections, or those of one tag.</summary>
[AutoRegisterComponent]
public sealed class CollectionTabComponent() : TabComponent<CollectionTabView>(TabType.Collections), ICollectionTabComponent
{
    protected override ITabController CreateController(CollectionTabView view) => new CollectionTabController(view);
}

public sealed class CollectionTabController : CollectionListTabController
{
    [Inject] private readonly IUserState _userState = null!;

    public CollectionTabController(CollectionTabView view) : base(view)
    {
        using var order = CreateUseCase<ICollectionOrderCalculator>();
        view.Spawn(order.GetOrderedCollections([.. Content.Collections]));

        // A catalogue that arrives late, as after a start without connection, needs locks, tags and order made anew.
        var shownIds = Content.Collections.Select(collection => collection.Id).ToHashSet();
        // Compares ids as sets, so a change in order or progress alone does not reload. shownIds
        // stays as it was at construction, because a reload builds the tab anew.
        Content.OnChanged += CreateHandler(() =>
        {
            if (!shownIds.SetEquals(Content.Collections.Select(collection => collection.Id)))
                GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: false);
        });
    }

    /// <summary>
    /// Read from the user state at each use, so a replaced MainContent is seen.
    /// </summary>
    protected override IUnlockableContentCollections Content => _userState.PlayableContent.MainContent;
}

public sealed class CollectionTabView : CollectionListTabView
{
    [Field] private TagsViewController tagsView = null!;
    [Field] private Node emptyInfo = null!;
    [Inject] private readonly ICollectionTagsProvider _tagsProvider = null!;
    [Inject] private readonly ITagsPositionMemory _positionMemory = null!;

    private Tag _currentTag;

    [LogEvent("CollectionsTab", "CollectionOpenedFromTag", ["collectionID", "tag"])]
    public OrvaneEventSource<string, string> OnCollectionOpenEvent { get; set; } = new();

    public void Spawn(List<IUnlockableContentCollection> collections)
    {
        emptyInfo.SetActive(collections.Count == 0);
        List.Scroll.MovementStopped.AddListener(SavePosition);
        if (!_tagsProvider.IsTagsEnabled())
        {
            // Without tags there is no strip to leave room for, and the list shows what it was
            // given under the default tag.
            tagsView.Disable();
            List.Rectangle.Inset(default);
            Show(_tagsProvider.GetDefaultTag(), collections);
            return;
        }

        var tags = _tagsProvider.GetAllTags();
        // The remembered tag counts only while it still exists; otherwise the default one is
        // shown.
        var start = _positionMemory.GetLastTag() is { } last && tags.Contains(last) ? last : _tagsProvider.GetDefaultTag();
        tagsView.Init(tags, start);
        tagsView.OnTagSelected += CreateHandler<Tag>(OnTagSelected);
        Collections.OnCollectionOpenAction += CreateHandler<IPlayableContentCollection>(collection => OnCollectionOpenEvent.Invoke(collection.Id, _currentTag.Name));
        Show(start, _tagsProvider.GetCollectionsByTag(start));
    }

    private void OnTagSelected(Tag tag)
    {
        // Has to come before Show, which changes _currentTag: the old position would otherwise be
        // stored under the new tag.
        SavePosition();
        Show(tag, _tagsProvider.GetCollectionsByTag(tag));
    }

    private void Show(Tag tag, IEnumerable<IPlayableContentCollection> collections)
    {
        _currentTag = tag;
        List.Show(collections.Select(TileEntry.Of));
        // Set after the tiles, because a normalized position depends on the length of the content.
        List.Scroll.SetNormalizedPosition(_positionMemory.GetPosition(tag));
        _positionMemory.SaveLastTag(tag);
    }

    private void SavePosition() => _positionMemory.SaveLastPosition(_currentTag, List.Scroll.GetPosition());
}
