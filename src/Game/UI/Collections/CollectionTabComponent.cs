/*
 * Runs the library tab: it connects the view to the previews, fills it with ordered collections
 * and decides what to open. InitializeView does the wiring and creates the state persistence on
 * which Open and Close rely. Close stores what is open and Open restores it, unless an intent
 * names a collection. When the set of collection ids changes, the main scene is asked to reload.
 */
using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.UI;

public interface ICollectionTabComponent : ITabComponent;

/// <summary>The library: all collections, or those of one tag.</summary>
[AutoRegisterComponent]
public sealed class CollectionTabComponent() : TabComponent<ICollectionTabView>(TabType.Collections), ICollectionTabComponent
{
    protected override ITabController CreateController(ICollectionTabView view) => CreateController<ICollectionTabController>(view);
}

public interface ICollectionTabController : ITabController<ICollectionTabView>
{
    OrvaneEventSource<IPlayableContentCollection> OnCollectionOpen { get; set; }
    OrvaneEventSource OnCollectionClose { get; set; }

    IUICollectionTile? GetCollectionTile(string collectionId);
}

[AutoRegisterController]
public sealed class CollectionTabController : TabController<ICollectionTabView>, ICollectionTabController
{
    [Inject] private readonly IUserState _userState = null!;

    [AutoDispose] private CollectionTabStatePersistence _statePersistence = null!;

    public OrvaneEventSource<IPlayableContentCollection> OnCollectionOpen { get; set; } = new();
    public OrvaneEventSource OnCollectionClose { get; set; } = new();
    private IUnlockableContentCollections Library => _userState.PlayableContent.MainContent;

    public IUICollectionTile? GetCollectionTile(string collectionId) => View.GetCollectionTile(collectionId);

    /// <summary>
    /// Returns the view to its list first, then treats the intent as an ordinary opening does.
    /// </summary>
    public override void ReactivateTab(Intent? intent)
    {
        View.Reactivate();
        OpenTab(intent);
    }

    protected override void InitializeView()
    {
        _statePersistence = new(CollectionPreview, ArtPreview);
        // Both events are passed on to this controller's own, so that listeners need not know the
        // view.
        View.OnCollectionOpen += CreateHandler<IPlayableContentCollection>(collection => OnCollectionOpen.Invoke(collection));
        View.OnCollectionClose += CreateHandler(OnCollectionClose);
        // Has to come before Spawn, since it prepares the spawner that Spawn fills.
        View.Initialize(HeaderSubBar.GetBarHeight(), CollectionPreview, ArtPreview, HeaderSubBar);
        using var order = CreateUseCase<ICollectionOrderCalculator>();
        View.Spawn(order.GetOrderedCollections([.. Library.Collections]));
        ReloadWhenCollectionsChange();
    }

    protected override void Open(Intent? intent)
    {
        Header.Show();
        View.Open();
        if (intent is null)
        {
            // Restores just after a real closing. If the tab was not closed, what the player sees
            // is left as it is.
            if (WasClosed) _statePersistence.Restore(collection => OpenCollection(collection, skipBackButtonAction: false));
        }
        else if (Library.Collections.FirstOrDefault(collection => collection.Id == intent.GetElement(Intent.OpenCategory)) is { } wanted)
            OpenCollection(wanted, intent.GetElement(Intent.SkipBackButtonAction) == "true");
    }

    protected override void Close()
    {
        // Stored before the view closes, while the previews can still tell what is open.
        _statePersistence.Store();
        View.Close();
        Header.Hide();
    }

    private void OpenCollection(IPlayableContentCollection collection, bool skipBackButtonAction)
    {
        // The list is moved first, so that the collection's tile is in view behind the sheet. If
        // there is no such tile, the sheet opens all the same.
        View.FocusOnCollection(collection);
        View.OpenCollection(collection, showInstantly: true, skipBackButtonAction);
    }

    // A catalogue that arrives late, as after a start without connection, needs locks, tags and order made anew.
    private void ReloadWhenCollectionsChange()
    {
        // The ids as they were when the tiles were spawned. Later changes are compared with these,
        // and a mere change of order counts as none.
        var shownIds = Library.Collections.Select(collection => collection.Id).ToHashSet();
        Library.OnChanged += CreateHandler(() =>
        {
            if (!shownIds.SetEquals(Library.Collections.Select(collection => collection.Id)))
                GetDependency<IMainSceneReloader>().ReloadOnceInList();
        });
    }
}
