namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Draws the single gems as instances, and lets new ones fall into place.</summary>
public sealed class DiamondViewManager : OrvaneSceneObject
{
    private const float OBJECT_SCALE = 0.97f;
    private const float DropSeconds = 0.15f;
    private const float DropHeight = 4;

    // A gem's picture lies this close over the canvas, or it would slide off its shadow at the edge of the view.
    private const float HeightOverCanvas = 0.05f;

    [Field] private InstanceRenderer straight = null!;
    [Field] private InstanceRenderer diagonal = null!;

    /// <summary>Beyond this distance the shade that gems throw on each other is too fine to be drawn.</summary>
    [Field] private float plainFrom = 50;

    [Field] private Material plainMaterial = null!;
    private readonly Dictionary<Cell, Gem> gridToEntityMap = [];
    private readonly List<Gem> falling = [];

    private sealed class Gem(InstanceRenderer renderer, int place)
    {
        public Vector3 Seat { get; set; }
        public float Fallen { get; set; } = 1;

        public ref Instance Instance => ref renderer.Edit(place);
    }

    public void MakeMeshes()
    {
        straight.Levels = MakeLevels(ElementType.STANDARD);
        diagonal.Levels = MakeLevels(ElementType.ROTATED);
    }

    public void RestoreDiamond(PlacedElement element, Color color)
    {
        var renderer = element.Type == ElementType.ROTATED ? diagonal : straight;
        var instance = new Instance(element.CurrentPosition, color.ToLinear(), OBJECT_SCALE) { Rotation = Turns.FromAngles(element.CurrentRotation) };
        gridToEntityMap[element.GridPosition] = new Gem(renderer, renderer.Add(instance)) { Seat = element.CurrentPosition };
    }

    public void SpawnDiamond(PlacedElement element, Color color)
    {
        RestoreDiamond(element, color);
        falling.Add(gridToEntityMap[element.GridPosition]);
        Show(falling[^1], 0);
    }

    /// <param name="cell">Of the gem.</param>
    /// <param name="rotation">In degrees.</param>
    /// <param name="position">Where it rests.</param>
    /// <param name="neighbours">1 for a gem to the north, south, west and east.</param>
    public void UpdateNeighbor(Cell cell, Vector3 rotation, Vector3 position, Vector4 neighbours)
    {
        if (!gridToEntityMap.TryGetValue(cell, out var gem)) return;
        (gem.Seat, gem.Instance.Rotation, gem.Instance.Values) = (position, Turns.FromAngles(rotation), neighbours);
        Show(gem, gem.Fallen);
    }

    public void SetElementsShown(bool isShown) => straight.Enabled = diagonal.Enabled = isShown;

    protected override void OnUpdate()
    {
        foreach (var gem in falling) Show(gem, Math.Min(gem.Fallen + GameTime.Delta / DropSeconds, 1));
        falling.RemoveAll(static gem => gem.Fallen >= 1);
    }

    private static void Show(Gem gem, float fallen)
    {
        gem.Fallen = fallen;
        ref var instance = ref gem.Instance;
        instance.Position = gem.Seat + Vector3.UnitY * (DropHeight * (1 - Easing.OutQuad.Apply(fallen)));
        instance.Color = instance.Color with { A = fallen * fallen * (3 - 2 * fallen) };
    }

    private DetailLevel[] MakeLevels(ElementType type)
    {
        var mesh = Node.Own(BoardNodes.GroundMesh(BoardNodes.Centered(new Vector2(1 / OBJECT_SCALE)), BoardNodes.Whole));
        foreach (ref var point in mesh.EditPoints()) point.Y = HeightOverCanvas - BoardPositionProvider.SeatHeight;
        mesh.SetUv(1, [.. Enumerable.Repeat(new Vector2((int)type, 0), mesh.VertexCount)]);
        return [new DetailLevel(mesh, plainFrom), new DetailLevel(mesh, float.PositiveInfinity, plainMaterial)];
    }
}
