using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

/// <summary>How unevenly the gems are laid.</summary>
public sealed class DiamondPositioningInfo : DataAsset
{
    [Field] public Vector3 MaxRotationDegrees { get; set; } = new(3, 4, 3);

    /// <summary>For each axis, how much of a gem's turn it shares with those around it.</summary>
    [Field] public Vector3 PerlinBlendFactor { get; set; } = new(0.2f, 0.5f, 0.2f);

    /// <summary>Red, green and blue are each gem's own turn about the three axes.</summary>
    [Field] public Texture? WhiteNoiseSourceTexture { get; set; }

    [Field] public float PositionNoiseStrength { get; set; } = 0.5f;
    [Field] public float NoiseScale { get; set; } = 1;
    [Field] public Vector3 PositionOffset { get; set; } = new(0.5f);
}

/// <summary>A gem as it was laid, and how it would lie if it were straight. Rotations are in degrees.</summary>
public readonly record struct PlacedElement(
    Cell GridPosition, ElementType Type, Vector3 TargetRotation, Vector3 TargetPosition, Vector3 CurrentRotation, Vector3 CurrentPosition);

/// <summary>Decides once for each gem how it lies.</summary>
public sealed class BoardState : OrvaneObject
{
    private readonly Dictionary<Cell, PlacedElement> _diamondGrid = [];
    private readonly RandomProvider _randomProvider = new();
    [AutoDispose] private readonly DiamondRotationProvider _diamondRotationProvider;
    [AutoDispose] private readonly DiamondPositionProvider _diamondPositionProvider;

    public BoardState()
    {
        var info = Assets.Load<DiamondPositioningInfo>("DiamondPositioningInfo") ?? new();
        _diamondRotationProvider = new DiamondRotationProvider(info, _randomProvider);
        _diamondPositionProvider = new DiamondPositionProvider(info, _randomProvider);
    }

    public PlacedElement PlaceDiamond(Cell cell)
    {
        var (world, offset) = _diamondPositionProvider.GetFinalWorldPosition(cell);
        var type = GetDiamondTypeForPosition(cell);
        return _diamondGrid[cell] = new PlacedElement(cell, type, Vector3.Zero, world, _diamondRotationProvider.GetRotation(cell), world + offset);
    }

    public PlacedElement GetPlacedDiamondInfo(Cell cell) => _diamondGrid.GetValueOrDefault(cell);

    /// <summary>By the next draw, whatever the cell.</summary>
    public ElementType GetDiamondTypeForPosition(Cell cell) =>
        _randomProvider.RandomSeeded.Range(0, int.MaxValue) % 2 == 0 ? ElementType.ROTATED : ElementType.STANDARD;
}

/// <summary>Draws that repeat for the same order of placing, and a field of noise that is new for each board.</summary>
public sealed class RandomProvider
{
    public Chance RandomSeeded { get; } = new(12345);
    public float SeedX { get; } = Chance.Shared.Range(-10000f, 10000f);
    public float SeedZ { get; } = Chance.Shared.Range(-10000f, 10000f);

    /// <summary>Smooth, from about -1 to 1; each layer is another field.</summary>
    public float Drift(Vector3 world, float scale, int layer) =>
        2 * Noise.At(world.X * scale + SeedX + 1000 * layer, world.Z * scale + SeedZ + 1000 * layer) - 1;
}

public sealed class DiamondPositionProvider(DiamondPositioningInfo info, RandomProvider randomProvider) : OrvaneObject
{
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;

    public (Vector3 World, Vector3 Offset) GetFinalWorldPosition(Cell cell)
    {
        var world = _boardPositionProvider.GetWorldPosition(cell).Position;
        var bound = (int)Math.Clamp(Math.Abs((long)(cell.X * 73856093 ^ cell.Y * 83492791)), 1, int.MaxValue);
        var lift = randomProvider.RandomSeeded.Range(0, bound) / (float)bound * 2 - 1;
        return (world, GetNoiseOffset(world) with { Y = lift * info.PositionOffset.Y });
    }

    public Vector3 GetNoiseOffset(Vector3 world) => info.PositionOffset * info.PositionNoiseStrength
        * new Vector3(randomProvider.Drift(world, info.NoiseScale, 0), 0, randomProvider.Drift(world, info.NoiseScale, 1));
}

public sealed class DiamondRotationProvider(DiamondPositioningInfo info, RandomProvider randomProvider) : OrvaneObject
{
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;

    public static int GetRobustHash(int x, int y, int salt) => ((17 * 31 + x) * 31 + y) * 31 + salt;

    /// <summary>In degrees.</summary>
    public Vector3 GetRotation(Cell cell)
    {
        var drift = GetRawPerlinNoiseTriplet(_boardPositionProvider.GetWorldPosition(cell).Position);
        var blend = Vector3.Clamp(info.PerlinBlendFactor, Vector3.Zero, Vector3.One);
        return Vector3.Lerp(2 * GetWhiteNoise(cell) - Vector3.One, drift, blend) * info.MaxRotationDegrees;
    }

    public Vector3 GetRawPerlinNoiseTriplet(Vector3 world)
    {
        var scale = Math.Max(info.NoiseScale, 0.001f);
        return new Vector3(randomProvider.Drift(world, scale, 0), randomProvider.Drift(world, scale, 1), randomProvider.Drift(world, scale, 2));
    }

    private Vector3 GetWhiteNoise(Cell cell)
    {
        if (info.WhiteNoiseSourceTexture is { } noise) return noise.GetPixel(cell.X % noise.Width, cell.Y % noise.Height).ToVector().AsVector3();

        OVL.Warning("WhiteNoiseSourceTexture not assigned in DiamondManager. Falling back to System.RandomSeeded for white noise.");
        var own = new Chance((ulong)GetRobustHash(cell.X, cell.Y, 505));
        return new Vector3(own.Unit(), own.Unit(), own.Unit());
    }
}
