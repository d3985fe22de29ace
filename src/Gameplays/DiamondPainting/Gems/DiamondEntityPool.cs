using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Ready-made gems of each cut. The most that it makes of one is its limit.</summary>
public sealed class DiamondEntityPool(DiamondViewManager view, int initialPoolSize, int maxPoolSize, float expandThreshold) : OrvaneObject
{
    private const int LargeStep = 500;
    private const int SmallStep = 100;

    private readonly Dictionary<ElementType, Queue<DiamondEntity>> _availableEntities = [];
    private readonly Dictionary<ElementType, List<DiamondEntity>> _allPooledEntities = [];
    private readonly HashSet<DiamondEntity> _activeEntities = [];

    public readonly record struct PoolStats(Dictionary<ElementType, int> AvailableByType, Dictionary<ElementType, int> TotalByType, int ActiveEntities);

    public void InitializePool()
    {
        OVL.Info("Initializing Diamond Entity Pool...");
        foreach (var type in Enum.GetValues<ElementType>()) InitializePoolForType(type, initialPoolSize);
        OVL.Info($"Pool initialized with {initialPoolSize} entities per type");
    }

    public void InitializePoolForType(ElementType type, int count)
    {
        if (_availableEntities.TryAdd(type, [])) _allPooledEntities[type] = [];
        if (view.GetMeshDataForType(type) is not { Length: > 0 }) OVL.Error($"No mesh data for diamond type: {type}");
        else if (view.TryGetRenderMeshArray(type) is not { } renderer) OVL.Error($"No render mesh array for diamond type: {type}");
        else
            for (var i = 0; i < count; i++)
            {
                _allPooledEntities[type].Add(new DiamondEntity(renderer, type));
                _availableEntities[type].Enqueue(_allPooledEntities[type][^1]);
            }
    }

    /// <summary>None when the pool can give no more.</summary>
    public DiamondEntity? GetEntity(ElementType type)
    {
        if (!_availableEntities.ContainsKey(type)) InitializePoolForType(type, initialPoolSize);
        var (free, all) = (_availableEntities[type], _allPooledEntities[type]);
        if (free.Count == 0 && all.Count < maxPoolSize)
        {
            InitializePoolForType(type, Math.Min(maxPoolSize - all.Count, LargeStep));
            if (free.Count == 0) OVL.Error($"Pool expansion failed for {type}! No entities were added.");
        }

        if (free.TryDequeue(out var entity)) _activeEntities.Add(entity);
        else OVL.Error($"Pool exhausted for type: {type}. Available={free.Count}, Total={all.Count}, Max={maxPoolSize}");
        return entity;
    }

    public void ReturnEntity(DiamondEntity entity, Cell cell)
    {
        if (!_activeEntities.Remove(entity)) return;
        entity.Hide();
        view.UnregisterEntity(cell);
        _availableEntities[entity.Type].Enqueue(entity);
    }

    public void ReturnAllEntities()
    {
        var handedOut = _activeEntities.ToList();
        foreach (var entity in handedOut) ReturnEntity(entity, entity.GridPosition);
        OVL.Info($"Returned {handedOut.Count} entities to pool");
    }

    public PoolStats GetPoolStats() => new(
        _availableEntities.ToDictionary(free => free.Key, free => free.Value.Count),
        _allPooledEntities.ToDictionary(all => all.Key, all => all.Value.Count), _activeEntities.Count);

    /// <summary>Makes more of a cut before it runs out.</summary>
    public void CheckPoolHealth()
    {
        foreach (var (type, all) in _allPooledEntities)
        {
            var (usage, more) = (1 - _availableEntities[type].Count / (float)all.Count, Math.Min(maxPoolSize - all.Count, SmallStep));
            if (!(usage > expandThreshold && more > 0)) continue;
            OVL.Info($"Auto-expanding pool for {type}: usage {usage:P}, adding {more}");
            InitializePoolForType(type, more);
        }
    }

    protected override void OnDispose()
    {
        _availableEntities.Clear();
        _allPooledEntities.Clear();
        _activeEntities.Clear();
        OVL.Info("Diamond Entity Pool disposed");
        base.OnDispose();
    }
}
