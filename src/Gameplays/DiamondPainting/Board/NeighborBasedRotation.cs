/*
 * Turns a gem towards its target rotation and moves it towards its target position, further the
 * more of its possible neighbours are present. The result is returned and the element itself stays
 * unchanged.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>On which sides of a gem others lie.</summary>
public record struct ActiveNeighbors(bool HasNorthNeighbor, bool HasEastNeighbor, bool HasSouthNeighbor, bool HasWestNeighbor)
{
    /// <summary>
    /// A diagonal direction sets two flags, and (0, 0) sets none.
    /// </summary>
    public void SetNeighbour(Cell direction, bool status)
    {
        if (direction.Y == -1) HasSouthNeighbor = status;
        else if (direction.Y == 1) HasNorthNeighbor = status;
        if (direction.X == -1) HasWestNeighbor = status;
        else if (direction.X == 1) HasEastNeighbor = status;
    }
}

/// <summary>Gems push each other straight.</summary>
public static class NeighborBasedRotation
{
    private const float rotationCorrectionPercentage = 0.8f;
    private const float positionCorrectionPercentage = 0.5f;

    public static (Vector3 Rotation, Vector3 Position) GetNewRotationAndPosition(PlacedElement element, int currentActiveNeighbours)
    {
        // With 2 of 4 neighbours the share is 0.5, which gives 0.4 of the turn and 0.25 of the
        // way. The caps at 1 below prevent overshooting when the count exceeds the maximum.
        var share = currentActiveNeighbours / (float)GetMaxNeighbors(element.GridPosition.X, element.GridPosition.Y);
        // Brings the difference into -180 to 180, so the gem turns the shorter way: from 350 to 10
        // it is 20, not -340.
        var back = MathF.IEEERemainder(element.TargetRotation.Y - element.CurrentRotation.Y, 360);
        var twist = element.CurrentRotation.Y + back * Math.Min(share * rotationCorrectionPercentage, 1);
        var position = Vector3.Lerp(element.CurrentPosition, element.TargetPosition, Math.Min(share * positionCorrectionPercentage, 1));
        // Only the turn about Y changes, and the height stays as it was.
        return (element.CurrentRotation with { Y = twist }, position with { Y = element.CurrentPosition.Y });
    }

    public static int GetMaxNeighbors(int xPos, int yPos) => (xPos, yPos) is (0, 0) or (1, 1) ? 2 : xPos <= 1 || yPos <= 1 ? 3 : 4;
}
