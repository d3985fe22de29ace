using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Draws the single gems. What is spawned or restored lies there from the next update on.</summary>
public interface IDiamondView
{
    void Initialize();

    void SpawnDiamond(PlacedElement element, Color color);

    void HideElements();

    void ShowElements();

    void RestoreDiamond(PlacedElement element, Color color);

    /// <summary>The rotation is in degrees. Nothing happens to a cell whose gem is not there yet.</summary>
    void UpdateRotationAndPosition(Cell cell, Vector3 rotation, Vector3 position);

    void UpdateNeighbor(Cell cell, ActiveNeighbors neighbors);

    void DisableElements();
}

/// <inheritdoc cref="IDiamondView"/>
public sealed class DiamondViewManager : OrvaneSceneObject, IDiamondView
{
    public const float OBJECT_SCALE = 0.97f;
    private const string NotInitialized = "Spawn system not initialized!";

    private readonly Dictionary<ElementType, DiamondMeshData[]> _meshDataCache = [];
    private readonly Dictionary<ElementType, InstanceRenderer> _lodRenderMeshArrays = [];
    private readonly Dictionary<Cell, DiamondEntity> gridToEntityMap = [];
    private readonly PureDiamondAnimationSystem animationSystem = new();
    [AutoDispose] private MaterialProvider _materialProvider = null!;
    [AutoDispose] private DiamondEntityPool? _entityPool;
    private PooledDiamondSpawnSystem? _spawnSystem;
    private PooledDiamondBatchRestoreSystem? _restoreSystem;

    public readonly record struct DiamondMeshData(Mesh mesh, Material material, int lodLevel);

    void IDiamondView.Initialize()
    {
        _materialProvider = new MaterialProvider(Assets.Need<DiamondsMaterialInfo>("DiamondsMaterialInfo"));
        InitializeMeshDataCache();
        _entityPool = new DiamondEntityPool(this, initialPoolSize: 100, maxPoolSize: DiamondTextureParser.LongestSide * DiamondTextureParser.LongestSide, expandThreshold: 0.75f);
        _entityPool.InitializePool();
        _spawnSystem = new PooledDiamondSpawnSystem(this, _entityPool, animationSystem);
        _restoreSystem = new PooledDiamondBatchRestoreSystem(this, _entityPool);
        DiamondLODSystem.Initialize(this, _lodRenderMeshArrays);
    }

    public void SpawnDiamond(PlacedElement element, Color color)
    {
        if (_spawnSystem is null) OVL.Error(NotInitialized);
        else _spawnSystem.QueueSpawn(element, color);
    }

    public void RestoreDiamond(PlacedElement element, Color color)
    {
        if (_restoreSystem is null) OVL.Error(NotInitialized);
        else _restoreSystem.QueueRestore(element, color);
    }

    public void HideElements() => SetShown(false);

    public void ShowElements() => SetShown(true);

    public void UpdateRotationAndPosition(Cell cell, Vector3 rotation, Vector3 position) =>
        gridToEntityMap.GetValueOrDefault(cell)?.Settle(position, Turns.FromAngles(rotation));

    public void UpdateNeighbor(Cell cell, ActiveNeighbors neighbors) => gridToEntityMap.GetValueOrDefault(cell)?.SetShade(neighbors);

    public void DisableElements() => Node.SetActive(false);

    public void RegisterEntity(Cell cell, DiamondEntity entity) => gridToEntityMap[cell] = entity;

    public void UnregisterEntity(Cell cell) => gridToEntityMap.Remove(cell);

    public DiamondMeshData[]? GetMeshDataForType(ElementType type) => _meshDataCache.GetValueOrDefault(type);

    public InstanceRenderer? TryGetRenderMeshArray(ElementType type) => _lodRenderMeshArrays.GetValueOrDefault(type);

    public void ClearAllDiamonds()
    {
        _entityPool?.ReturnAllEntities();
        gridToEntityMap.Clear();
    }

    public void UpdatePoolHealth() => _entityPool?.CheckPoolHealth();

    public DiamondEntityPool.PoolStats GetPoolStats() => _entityPool?.GetPoolStats() ?? new([], [], 0);

    protected override void OnUpdate()
    {
        _restoreSystem?.Update();
        _spawnSystem?.Update();
        animationSystem.Update(GameTime.Delta);
    }

    private void SetShown(bool isShown)
    {
        foreach (var renderer in _lodRenderMeshArrays.Values) renderer.Enabled = isShown;
    }

    private void InitializeMeshDataCache()
    {
        foreach (var type in Enum.GetValues<ElementType>())
        {
            if (_materialProvider.GetDiamondTemplate(type) is not { } model) continue;
            List<DiamondMeshData> levels = [];
            for (var level = 0; level < model.LevelCount; level++)
            {
                if (_materialProvider.GetMaterial(level) is not { } material) OVL.Warning($"Invalid LOD {level} for diamond type {type}");
                else levels.Add(new DiamondMeshData(Node.Own(model.MakeMesh(levels.Count)), material, levels.Count));
            }

            if (levels.Count == 0) OVL.Error($"No valid LODs found for diamond type {type}");
            else (_meshDataCache[type], _lodRenderMeshArrays[type]) = ([.. levels], Node.AddInstances($"{type}", levels[0].material));
        }
    }
}
