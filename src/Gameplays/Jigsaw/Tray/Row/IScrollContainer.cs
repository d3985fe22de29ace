namespace Orvane.Gameplays.Jigsaw;

public interface IScrollItemFinder
{
    /// <summary>None while the item there grows or shrinks.</summary>
    ISingleItemManipulator? FindItemAtPosition(Vector2 point);
}

/// <summary>Both are pixels, and add up to the height of the row on the screen.</summary>
public interface IScrollItemsPositionUpdate
{
    void SetScrollVerticalOffset(float offset);
    void SetScrollVerticalPosition(float position);
}

/// <summary>From each edge of the screen to that end of the row, positive to the right.</summary>
public interface IScrollEdgeDistanceProvider
{
    float GetLeftEdgeDistanceInScreenWidths();
    float GetRightEdgeDistanceInScreenWidths();
}

public interface IScrollPositionProvider : IScrollEdgeDistanceProvider
{
    /// <summary>How far the row has to move from its start for the piece to be in the middle, within its ends.</summary>
    float GetPiecePositionInScroll(PieceID id);
}

public interface IScrollPositionData
{
    /// <summary>The offset at which the row starts that far from the left edge.</summary>
    float GetOffsetFromLeftEdgeOffset(float position);
}

public interface IScrollPositionSetter : IScrollPositionData
{
    /// <param name="alignFactor">Other than 0, the row is shown at whole steps of an item and this share of one.</param>
    void SetPositionInScreenWidths(float position, float alignFactor);
}

public interface IScrollItems : IScrollItemsManipulator, IScrollItemFinder, IScrollItemsPositionUpdate;

public interface IScrollContainer : IScrollItems, IScrollPositionProvider, IScrollPositionSetter;
