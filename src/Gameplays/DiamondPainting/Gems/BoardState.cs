namespace Orvane.Gameplays.DiamondPainting;

/// <summary>How unevenly the gems are laid.</summary>
public sealed class DiamondPositioningInfo : DataAsset
{
    [Field] public Vector3 MaxRotationDegrees { get; set; } = new(3, 4, 3);

    /// <summary>For each axis, how much of a gem's turn it shares with those around it.</summary>
    [Field] public Vector3 PerlinBlendFactor { get; set; } = new(0.2f, 0.5f, 0.2f);

    [Field] public float PositionNoiseStrength { get; set; } = 0.5f;
    [Field] public float NoiseScale { get; set; } = 1;
    [Field] public Vector3 PositionOffset { get; set; } = new(0.5f);
}

/// <summary>A gem as it was laid, and the middle of its cell. The rotation is in degrees.</summary>
public readonly record struct PlacedElement(Cell GridPosition, ElementType Type, Vector3 TargetPosition, Vector3 CurrentRotation, Vector3 CurrentPosition);

/// <summary>Decides once for each gem how it lies.</summary>
public sealed class BoardState : OrvaneObject
{
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    private readonly DiamondPositioningInfo info = Assets.Load<DiamondPositioningInfo>("DiamondPositioningInfo") ?? new();
    private readonly Dictionary<Cell, PlacedElement> _diamondGrid = [];
    private readonly Chance seeded = new(12345);
    private readonly Vector2 noiseStart = new(Chance.Shared.Range(-10000f, 10000f), Chance.Shared.Range(-10000f, 10000f));

    public PlacedElement PlaceDiamond(Cell cell)
    {
        var world = _boardPositionProvider.GetWorldPosition(cell).Position;
        var drift = GetRawPerlinNoiseTriplet(world);
        var offset = new Vector3(drift.X * info.PositionNoiseStrength, seeded.Range(-1f, 1f), drift.Y * info.PositionNoiseStrength);
        var type = seeded.IsHeads() ? ElementType.ROTATED : ElementType.STANDARD;
        var own = new Vector3(WhiteNoise(cell, 0), WhiteNoise(cell, 1), WhiteNoise(cell, 2));
        var rotation = Vector3.Lerp(own, drift, info.PerlinBlendFactor) * info.MaxRotationDegrees;
        return _diamondGrid[cell] = new PlacedElement(cell, type, world, rotation, world + offset * info.PositionOffset);
    }

    public PlacedElement GetPlacedDiamondInfo(Cell cell) => _diamondGrid.GetValueOrDefault(cell);

    private static float WhiteNoise(Cell cell, int axis)
    {
        var hash = (uint)(cell.X * 73856093 ^ cell.Y * 83492791 ^ axis * 19349663) * 0x9E3779B1;
        return ((hash ^ hash >> 15) * 0x85EBCA6B >> 8) / (float)(1 << 23) - 1;
    }

    private Vector3 GetRawPerlinNoiseTriplet(Vector3 world)
    {
        var at = new Vector2(world.X, world.Z) * Math.Max(info.NoiseScale, 0.001f) + noiseStart;
        return 2 * new Vector3(Noise.At(at.X, at.Y), Noise.At(at.X + 1000, at.Y + 1000), Noise.At(at.X + 2000, at.Y + 2000)) - Vector3.One;
    }
}

/// <summary>Gems push each other straight.</summary>
public static class NeighborBasedRotation
{
    private const float rotationCorrectionPercentage = 0.8f;
    private const float positionCorrectionPercentage = 0.5f;

    public static (Vector3 Rotation, Vector3 Position) GetNewRotationAndPosition(PlacedElement element, int currentActiveNeighbours)
    {
        var share = currentActiveNeighbours / (float)GetMaxNeighbors(element.GridPosition);
        var twist = element.CurrentRotation.Y * (1 - Math.Min(share * rotationCorrectionPercentage, 1));
        var position = Vector3.Lerp(element.CurrentPosition, element.TargetPosition, Math.Min(share * positionCorrectionPercentage, 1));
        return (element.CurrentRotation with { Y = twist }, position with { Y = element.CurrentPosition.Y });
    }

    public static int GetMaxNeighbors(Cell cell) => cell is (0, 0) or (1, 1) ? 2 : cell.X <= 1 || cell.Y <= 1 ? 3 : 4;
}
