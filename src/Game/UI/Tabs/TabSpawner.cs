using Orvane.Engine;

namespace Orvane.UI;

public interface ITabSpawner
{
    Node LoadingSpawnPoint { get; }

    /// <summary>Ends one frame later, when the view has its size.</summary>
    Task<T> SpawnTabView<T>(TabType tabType) where T : class;
}

public sealed class TabTypePrefabPair
{
    [Field] public TabType tabType;
    [Field] public Node prefab = null!;
}

/// <summary>The templates of the tabs and of what opens above them.</summary>
public sealed class TabPrefabDefinition : DataAsset
{
    [Field] public Node uiOpenedCollectionViewPrefab = null!;
    [Field] public Node uiArtPreviewManagerPrefab = null!;
    [Field] public List<TabTypePrefabPair> tabViewsPerTabType = [];

    public static TabPrefabDefinition Load() => Assets.Need<TabPrefabDefinition>("DBs/TabPrefabDefinition");
}

/// <summary>The places of the menu into which views are put.</summary>
public sealed class TabSpawner : OrvaneSceneObject, ITabSpawner
{
    [Field] private Node _spawnPoint = null!;

    private IViewProvider _viewProvider = null!;
    private TabPrefabDefinition _tabPrefabDefinition = null!;

    [Field] public Node LoadingSpawnPoint { get; private set; } = null!;
    [Field] public Node ArtViewSpawnPoint { get; private set; } = null!;
    [Field] public Node CollectionViewSpawnPoint { get; private set; } = null!;

    public void Initialize(IViewProvider viewProvider) => (_viewProvider, _tabPrefabDefinition) = (viewProvider, TabPrefabDefinition.Load());

    public async Task<T> SpawnTabView<T>(TabType tabType) where T : class
    {
        var entry = _tabPrefabDefinition.tabViewsPerTabType.Find(pair => pair.tabType == tabType)
            ?? throw new InvalidOperationException($"The tab {tabType} has no template.");
        var view = _viewProvider.Get(_spawnPoint, entry.prefab);
        await Async.DelayFrame();
        return view.Get<T>() ?? throw new InvalidOperationException($"The template of the tab {tabType} has no {typeof(T).Name}.");
    }
}
