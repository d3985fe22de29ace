/*
 * Computes the size of a row or column from its children, then a place for each child. Refresh
 * drives it: measure, shift the layout, resize it, place the children from first to last. The sums
 * are written once for both directions, with helpers that pick or replace the X or Y of a pair and
 * a sign that turns the line downwards for columns. The fast variant overrides only the measuring
 * and the place along the line.
 */
using System.Numerics;

namespace Orvane.UI.LayoutSystem;

/// <summary>The sums of a row or column. The primary axis runs along it, the secondary one across.</summary>
public class OneDimensionLayoutPositioner(OneDimentionLayout layout, LayoutDirectionSign directionSign)
{
    /// <summary>
    /// Both stand at UpperLeft until the layout passes its own, and a change shows only at the next
    /// Refresh.
    /// </summary>
    private ChildsAlignment primaryAlignment;
    private ChildsAlignment secondaryAlignment;

    protected int Sign => (int)directionSign;
    protected float Spacing => layout.Spacing;
    private bool IsVertical => directionSign == LayoutDirectionSign.Vertical;

    public static bool IsFirstChild(int index) => index == 0;

    public void SetPrimaryAlignment(ChildsAlignment alignment) => primaryAlignment = alignment;

    public void SetSecondaryAlignment(ChildsAlignment alignment) => secondaryAlignment = alignment;

    public void Refresh(List<LayoutElement> childs)
    {
        var newSize = GetNewLayoutSize(childs);
        // Must come before the size is set, since it compares the new size with the old one. The
        // children come last, because their places are reckoned from the new size.
        AdjustLayoutPositionBasedOnAlignment(newSize);
        layout.Size = newSize;
        CalculateAndSetNewChildsPositions(childs);
    }

    /// <summary>How long and how broad the children are together, without the padding.</summary>
    protected virtual (float Length, float Breadth) Measure(List<LayoutElement> childs)
    {
        // Gaps lie only between children: widths 100, 50 and 50 with spacing 10 make 220. The list
        // is never empty here, as GetNewLayoutSize handles that case.
        var (length, breadth) = (Spacing * (childs.Count - 1), 0f);
        foreach (var child in childs)
        {
            var size = child.SizeWithMargin;
            (length, breadth) = (length + GetPrimaryValue(size), Math.Max(breadth, GetSecondaryValue(size)));
        }

        return (length, breadth);
    }

    /// <summary>Along the line. The children before it have their places.</summary>
    protected virtual float GetChildPosition(List<LayoutElement> childs, int index) =>
        IsFirstChild(index) ? GetFirstChildPosition(childs[0]) : GetNonFirstChildPosition(childs[index], childs[index - 1]);

    protected float GetFirstChildPosition(LayoutElement child)
    {
        var length = GetPrimaryValue(layout.Size);
        // Reckoned from the layout's centre, then moved to the child's anchor. In a row 300 long
        // with left padding 10, a child 100 wide without margin gets -90 with centred anchors, and
        // 60 when anchored to the left edge.
        return Sign * (GetPrimaryValue(layout.Padding.LeftUp) - length / 2 + GetLead(child)) - length * GetPrimaryValue(GetAnchorsAverage(child));
    }

    protected float GetPrimaryValue(Vector2 pair) => IsVertical ? pair.Y : pair.X;

    protected float GetSecondaryValue(Vector2 pair) => IsVertical ? pair.X : pair.Y;

    /// <summary>
    /// How far the anchors' middle lies from the parent's centre, as a share of its size: 0 in the
    /// centre, -0.5 at the left or lower edge, 0.5 at the right or upper one.
    /// </summary>
    private static Vector2 GetAnchorsAverage(LayoutElement child) => (child.TargetRect.AnchorMin + child.TargetRect.AnchorMax - Vector2.One) / 2;

    /// <summary>-1 for the upper left, 1 for the lower right.</summary>
    private static int GetSide(ChildsAlignment alignment)
    {
        if (alignment is >= ChildsAlignment.UpperLeft and <= ChildsAlignment.BottomRight) return (int)alignment - 1;

        OVL.Error("Not supported!");
        return 0;
    }

    private Vector2 ChangePrimaryValue(Vector2 pair, float value) => IsVertical ? pair with { Y = value } : pair with { X = value };

    private Vector2 ChangeSecondaryValue(Vector2 pair, float value) => IsVertical ? pair with { X = value } : pair with { Y = value };

    /// <summary>
    /// Fills both axes with the first value, then overwrites the one across: in a column, 300 and
    /// 100 give X 100, Y 300.
    /// </summary>
    private Vector2 Join(float primary, float secondary) => ChangeSecondaryValue(new(primary), secondary);

    /// <summary>
    /// From the start of the child's margin to its centre.
    /// </summary>
    private float GetLead(LayoutElement child) => GetPrimaryValue(child.Margin.LeftUp + child.HalfSize);

    /// <summary>
    /// Uses the previous child's target edge, so that child must be placed already and share this
    /// one's anchors. In a column, an edge at -40, spacing 8 and a lead of 22 give -70.
    /// </summary>
    private float GetNonFirstChildPosition(LayoutElement child, LayoutElement previous) =>
        GetPrimaryValue(previous.RightDownWithMargin) + Sign * (Spacing + GetLead(child));

    private Vector2 GetNewLayoutSize(List<LayoutElement> childs)
    {
        var (length, breadth) = childs.Count == 0 ? (0, 0) : Measure(childs);
        var size = Join(length, breadth) + layout.Padding.LeftUp + layout.Padding.RightDown;
        // Anchors that lie apart across the line mean the parent sets the breadth, so it is kept.
        var isStretched = GetSecondaryValue(layout.TargetRect.AnchorMax - layout.TargetRect.AnchorMin) != 0;
        return isStretched ? ChangeSecondaryValue(size, GetSecondaryValue(layout.Size)) : size;
    }

    /// <summary>
    /// A column aligned to the top that grows by 40 moves its centre down by 20, which keeps its
    /// upper edge in place.
    /// </summary>
    private void AdjustLayoutPositionBasedOnAlignment(Vector2 newSize) =>
        layout.Position += ChangePrimaryValue(Vector2.Zero, GetSide(primaryAlignment) * GetPrimaryValue(newSize - layout.Size) / 2);

    private void CalculateAndSetNewChildsPositions(List<LayoutElement> childs)
    {
        for (var index = 0; index < childs.Count; index++)
            childs[index].SetNewPosition(Join(GetChildPosition(childs, index), AdjustChildPositionBasedOnAlignment(childs[index])));
    }

    private float AdjustChildPositionBasedOnAlignment(LayoutElement child)
    {
        var (side, breadth) = (GetSide(secondaryAlignment), GetSecondaryValue(layout.Size));
        var fromEdge = GetSecondaryValue((side < 0 ? layout.Padding.LeftUp : layout.Padding.RightDown) + child.HalfSizeWithMargin);
        // A centred child has side 0, so padding and margin drop out. In a column 200 wide with
        // padding 10, a child 60 wide sits at -60 on the left or 60 on the right, given centred
        // anchors.
        return side * Sign * (fromEdge - breadth / 2) - breadth * GetSecondaryValue(GetAnchorsAverage(child));
    }
}

/// <summary>Takes all rows to be like the first child, so that its work does not grow with the rows that do not exist.</summary>
public sealed class OneDimensionFastLayoutPositioner(OneDimentionLayout layout, LayoutDirectionSign directionSign)
    : OneDimensionLayoutPositioner(layout, directionSign)
{
    /// <summary>
    /// Counts rows that do not exist, too. While the list has no child at all, the layout is only
    /// as long as its padding, whatever this says.
    /// </summary>
    public int TotalElements { get; set; } = 1;

    protected override (float Length, float Breadth) Measure(List<LayoutElement> childs) =>
        (GetStep(childs) * TotalElements - Spacing, GetSecondaryValue(childs[0].SizeWithMargin));

    /// <summary>
    /// Goes by ChildID, counted from 0, not by the index in the list: with a step of 60, row 3 lies
    /// 180 below row 0.
    /// </summary>
    protected override float GetChildPosition(List<LayoutElement> childs, int index) =>
        GetFirstChildPosition(childs[index]) + Sign * GetStep(childs) * childs[index].ChildID;

    private float GetStep(List<LayoutElement> childs) => GetPrimaryValue(childs[0].SizeWithMargin) + Spacing;
}
