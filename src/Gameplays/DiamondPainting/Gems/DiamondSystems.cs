using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Turns what was placed since the last frame into gems that fall.</summary>
public sealed class PooledDiamondSpawnSystem(DiamondViewManager view, DiamondEntityPool entityPool, PureDiamondAnimationSystem animationSystem)
{
    private const float DropSeconds = 0.15f;
    private const float DropHeight = 4;

    private readonly List<SpawnRequest> spawnQueue = [];

    private readonly record struct SpawnRequest(PlacedElement PlacedElement, Color Color);

    public void QueueSpawn(PlacedElement element, Color color) => spawnQueue.Add(new SpawnRequest(element, color.ToLinear()));

    public void Update()
    {
        foreach (var (element, color) in spawnQueue)
        {
            if (entityPool.GetEntity(element.Type) is not { } gem)
            {
                Log.Warning($"Could not get entity from pool for type: {element.Type}");
                continue;
            }

            var seat = element.CurrentPosition;
            gem.Show(element, color with { A = 0 });
            animationSystem.Start(gem, new DiamondAnimationData(seat + Vector3.UnitY * DropHeight, seat, DropSeconds, 0, UseDropAnimation: true));
            view.RegisterEntity(element.GridPosition, gem);
        }
        spawnQueue.Clear();
    }
}

/// <summary>Lays a whole board within one frame.</summary>
public sealed class PooledDiamondBatchRestoreSystem(DiamondViewManager view, DiamondEntityPool entityPool)
{
    private readonly List<RestoreData> restoreDataList = [];

    private readonly record struct RestoreData(PlacedElement PlacedElement, Color Color);

    public void QueueRestore(PlacedElement element, Color color) => restoreDataList.Add(new RestoreData(element, color.ToLinear()));

    public void Update()
    {
        if (restoreDataList.Count == 0) return;
        foreach (var (element, color) in restoreDataList)
        {
            if (entityPool.GetEntity(element.Type) is not { } gem) continue;
            gem.Show(element, color with { A = 1 });
            view.RegisterEntity(element.GridPosition, gem);
        }
        OVL.Debug($"Restored {restoreDataList.Count} diamonds from pool");
        restoreDataList.Clear();
        restoreDataList.TrimExcess();
    }
}

/// <summary>Lets gems fall and fade in.</summary>
public sealed class PureDiamondAnimationSystem
{
    private readonly List<DiamondEntity> falling = [];

    public void Start(DiamondEntity gem, DiamondAnimationData fall)
    {
        gem.Animation = fall;
        falling.Add(gem);
    }

    public void Update(float deltaTime)
    {
        foreach (var gem in falling)
        {
            if (gem.Animation is not { } fall) continue;
            fall.ElapsedTime += deltaTime;
            var time = fall.ElapsedTime < fall.AnimationDuration ? Math.Max(fall.ElapsedTime / fall.AnimationDuration, 0) : 1;
            gem.Animation = time < 1 ? fall : null;
            ref var shown = ref gem.Instance;
            if (fall.UseDropAnimation || time >= 1) shown.Position = Vector3.Lerp(fall.StartPosition, fall.TargetPosition, Easing.OutQuad.Apply(time));
            shown.Color = shown.Color with { A = time * time * (3 - 2 * time) };
        }
        falling.RemoveAll(static gem => gem.Animation is null);
    }
}

/// <summary>Gives each gem the level of detail of its distance. That is decided while drawing, so a moving camera changes no instance.</summary>
public static class DiamondLODSystem
{
    private static readonly float[] Reaches = [25, 50];

    public static void Initialize(DiamondViewManager view, IReadOnlyDictionary<ElementType, InstanceRenderer> lodRenderMeshArrays)
    {
        foreach (var (type, renderer) in lodRenderMeshArrays)
        {
            var levels = view.GetMeshDataForType(type)!;
            var reaches = Reaches.Take(levels.Length - 1).Append(float.PositiveInfinity);
            renderer.SetLevels([.. levels.Zip(reaches, (level, reach) => new DetailLevel(level.mesh, reach, level.material))], scatter: 0);
        }
    }
}
