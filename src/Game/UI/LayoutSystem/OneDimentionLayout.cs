/*
 * Connects a container's children and alignment settings to the positioner that does the sums. A
 * change of spacing, alignment or row count lays the children out at once. Initialize creates the
 * positioner through InitPositioner, which the column of numbered rows overrides to get its own
 * kind; until then there is nothing to refresh with.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.UI.LayoutSystem;

/// <summary>
/// The numbers are used in sums: the positioner subtracts 1 to get a side, and GetShare halves them
/// to get an anchor.
/// </summary>
public enum ChildsAlignment
{
    UpperLeft = 0,
    Center = 1,
    BottomRight = 2,
}

/// <summary>The sign of the step from one child to the next.</summary>
public enum LayoutDirectionSign
{
    /// <summary>
    /// Y grows upwards, so the next child in a column has a smaller Y.
    /// </summary>
    Vertical = -1,
    Horizontal = 1,
}

/// <summary>Puts its children in one line, and is as large as they need.</summary>
public abstract class OneDimentionLayout(LayoutDirectionSign direction) : LayoutContainer
{
    [Field] private ChildsAlignment verticalAlignment = ChildsAlignment.Center;
    [Field] private ChildsAlignment horizontalAlignment = ChildsAlignment.Center;
    [Field] private float spacing;

    public float Spacing
    {
        get => spacing;
        set
        {
            spacing = value;
            RefreshLayout();
        }
    }

    protected OneDimensionLayoutPositioner? Positioner { get; private set; }

    public override void RefreshLayout()
    {
        TryInitialize();
        RefreshPositioner();
    }

    /// <summary>
    /// Does nothing while base.Initialize is still running, as the positioner is not there yet.
    /// </summary>
    public void RefreshPositioner() => Positioner?.Refresh(childs);

    public void OnForceRefreshLayoutButton() => RefreshLayout();

    public void SetVerticalAlignment(ChildsAlignment alignment)
    {
        verticalAlignment = alignment;
        UpdateChildsAnchors();
    }

    public void SetHorizontalAlignment(ChildsAlignment alignment)
    {
        horizontalAlignment = alignment;
        UpdateChildsAnchors();
    }

    public void MakeLeftAnchored()
    {
        // Brings the layout to its children's size first, so that the refresh after the alignment
        // change finds no difference in size and does not shift the layout.
        RefreshLayout();
        SetHorizontalAlignment(ChildsAlignment.UpperLeft);
    }

    public void UpdateChildsAnchors()
    {
        TryInitialize();
        RefreshAlignments();
        // Before the refresh, since the children's positions are reckoned from their anchors.
        SetAnchorsForAllChilds(GetUpdatedAnchors());
        RefreshPositioner();
    }

    /// <summary>
    /// An anchor's Y is 1 at the top while UpperLeft is 0, hence the turn: UpperLeft on both axes
    /// gives (0, 1).
    /// </summary>
    public Vector2 GetUpdatedAnchors() => new(GetShare(horizontalAlignment), 1 - GetShare(verticalAlignment));

    public void SetAnchorsForAllChilds(Vector2 newAnchors)
    {
        // Both anchors on one point end any stretching with the layout.
        foreach (var child in childs) child.TargetRect.AnchorMin = child.TargetRect.AnchorMax = newAnchors;
    }

    protected override void Initialize()
    {
        base.Initialize();
        Positioner = InitPositioner();
        RefreshAlignments();
    }

    protected virtual OneDimensionLayoutPositioner InitPositioner() => new(this, direction);

    private void RefreshAlignments()
    {
        // Along a column the vertical setting is the primary one; along a row, the horizontal.
        var isVertical = direction == LayoutDirectionSign.Vertical;
        Positioner!.SetPrimaryAlignment(isVertical ? verticalAlignment : horizontalAlignment);
        Positioner.SetSecondaryAlignment(isVertical ? horizontalAlignment : verticalAlignment);
    }

    private float GetShare(ChildsAlignment alignment)
    {
        if (Enum.IsDefined(alignment)) return (int)alignment / 2f;

        OVL.Error("Not Supported!");
        return 0.5f;
    }
}

public sealed class VerticalLayout() : OneDimentionLayout(LayoutDirectionSign.Vertical);

public sealed class HorizontalLayout() : OneDimentionLayout(LayoutDirectionSign.Horizontal);

/// <summary>A column of equal rows of which only some exist. It is as long as all of them, and places each by its number.</summary>
public sealed class FastVerticalLayout() : OneDimentionLayout(LayoutDirectionSign.Vertical)
{
    public int TotalElements
    {
        get => FastPositioner.TotalElements;
        set
        {
            FastPositioner.TotalElements = value;
            RefreshLayout();
        }
    }

    private OneDimensionFastLayoutPositioner FastPositioner
    {
        get
        {
            TryInitialize();
            // The positioner exists only after initialization, and the cast relies on
            // InitPositioner below.
            return (OneDimensionFastLayoutPositioner)Positioner!;
        }
    }

    protected override OneDimensionLayoutPositioner InitPositioner() => new OneDimensionFastLayoutPositioner(this, LayoutDirectionSign.Vertical);
}
