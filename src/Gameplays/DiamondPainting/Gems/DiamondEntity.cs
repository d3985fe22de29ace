using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

/// <summary>A gem's way down.</summary>
public record struct DiamondAnimationData(
    Vector3 StartPosition, Vector3 TargetPosition, float AnimationDuration, float ElapsedTime, bool UseDropAnimation);

/// <summary>One gem among the instances of its cut. It takes its place there when it is first shown, because instances are grouped by where they lie.</summary>
public sealed class DiamondEntity(InstanceRenderer renderer, ElementType type)
{
    private int? place;

    public ElementType Type => type;
    public Cell GridPosition { get; private set; }

    /// <summary>Only while it falls.</summary>
    public DiamondAnimationData? Animation { get; set; }

    public ref Instance Instance => ref renderer.Edit(place!.Value);

    /// <param name="element">How it lies.</param>
    /// <param name="baseColor">As light; the alpha is how much of the gem shows.</param>
    public void Show(PlacedElement element, Color baseColor)
    {
        GridPosition = element.GridPosition;
        var instance = new Instance(element.CurrentPosition, baseColor, DiamondViewManager.OBJECT_SCALE)
        {
            Rotation = Turns.FromAngles(element.CurrentRotation),
        };
        if (place is null) place = renderer.Add(instance);
        else Instance = instance;
    }

    public void Hide()
    {
        Animation = null;
        if (place is not null) Instance.Color = default;
    }

    public void Settle(Vector3 position, Quaternion rotation)
    {
        Instance.Rotation = rotation;
        if (Animation is { } fall) Animation = fall with { TargetPosition = position };
        else Instance.Position = position;
    }

    /// <summary>In the order of the colours of "_AO_4dir".</summary>
    public void SetShade(ActiveNeighbors near) => Instance.Values =
        new Vector4(near.HasNorthNeighbor ? 1 : 0, near.HasSouthNeighbor ? 1 : 0, near.HasWestNeighbor ? 1 : 0, near.HasEastNeighbor ? 1 : 0);
}
