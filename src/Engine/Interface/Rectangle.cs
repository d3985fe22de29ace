using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>
/// The rectangle of an interface node, held by two anchors in its parent's rectangle. Size and place follow the
/// parent lazily: they are worked out when somebody reads them, and right at once after any change.
/// </summary>
public sealed class Rectangle : Component
{
    private static readonly Vector2 Half = new(0.5f);

    private Vector2 anchorMin = Half;
    private Vector2 anchorMax = Half;
    private Vector2 pivot = Half;
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100);
    private Vector2 size;
    private Vector2 measuredPivot = Half;
    private float depth;
    private bool isStale = true;
    private bool hasMoved;

    /// <summary>The lower left anchor, as a share of the parent's rectangle.</summary>
    [Field] public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    /// <summary>The upper right anchor.</summary>
    [Field] public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point of this rectangle, as a share of it, that is placed, turned and scaled about.</summary>
    [Field] public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>The pivot's distance from its point between the anchors.</summary>
    [Field]
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value) return;

            // Nothing below changes its size by this, so that a long list scrolls without working all of it out again.
            anchoredPosition = value;
            hasMoved = true;
            Node.MoveWorld();
        }
    }

    /// <summary>The size beyond the distance of the anchors.</summary>
    [Field] public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The lower left corner's distance from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - pivot * sizeDelta;
        set
        {
            var change = OffsetMin - value;
            SizeDelta += change;
            AnchoredPosition -= change * (Vector2.One - pivot);
        }
    }

    /// <summary>The upper right corner's distance from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + (Vector2.One - pivot) * sizeDelta;
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// <summary>The measured size.</summary>
    public Vector2 Size
    {
        get
        {
            Resolve();
            return size;
        }
    }

    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>The rectangle around the pivot, in the node's own measures.</summary>
    public Rect Local
    {
        get
        {
            var measured = Size;
            return new Rect(-pivot * measured, measured);
        }
    }

    public Rectangle? ParentRectangle => Node.Parent?.Rectangle;

    /// <summary>Gives the rectangle that size, whatever its anchors.</summary>
    public void SetSize(Vector2 wanted) => SizeDelta = wanted - (anchorMax - anchorMin) * ParentSize;

    public void SetWidth(float width) => SizeDelta = new Vector2(width - (anchorMax.X - anchorMin.X) * ParentSize.X, sizeDelta.Y);

    public void SetHeight(float height) => SizeDelta = new Vector2(sizeDelta.X, height - (anchorMax.Y - anchorMin.Y) * ParentSize.Y);

    /// <summary>Fills the parent, less these margins.</summary>
    public void Inset(Insets insets)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        OffsetMin = new Vector2(insets.Left, insets.Bottom);
        OffsetMax = new Vector2(-insets.Right, -insets.Top);
    }

    /// <summary>The corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var local = Local;
        var world = Node.World;
        corners[0] = Vector3.Transform(new Vector3(local.XMin, local.YMin, 0), world);
        corners[1] = Vector3.Transform(new Vector3(local.XMin, local.YMax, 0), world);
        corners[2] = Vector3.Transform(new Vector3(local.XMax, local.YMax, 0), world);
        corners[3] = Vector3.Transform(new Vector3(local.XMax, local.YMin, 0), world);
    }

    /// <summary>The upright box around the rectangle in the world.</summary>
    public Rect WorldBounds
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            GetWorldCorners(corners);
            var min = Vector3.Min(Vector3.Min(corners[0], corners[1]), Vector3.Min(corners[2], corners[3]));
            var max = Vector3.Max(Vector3.Max(corners[0], corners[1]), Vector3.Max(corners[2], corners[3]));
            return Rect.FromCorners(new Vector2(min.X, min.Y), new Vector2(max.X, max.Y));
        }
    }

    /// <summary>Whether the world point lies in the rectangle, however it is turned. One that is scaled to nothing contains nothing.</summary>
    public bool Contains(Vector2 worldPoint)
    {
        var world = Node.World;
        if (world.M11 * world.M22 == world.M12 * world.M21) return false;

        var local = Node.FromWorld(new Vector3(worldPoint, Node.Position.Z));
        return Local.Contains(new Vector2(local.X, local.Y));
    }

    private Vector2 ParentSize => ParentRectangle?.Size ?? Vector2.Zero;

    private Vector2 AnchorPoint
    {
        get
        {
            if (ParentRectangle is not { } above) return Vector2.Zero;

            var anchor = anchorMin + (anchorMax - anchorMin) * pivot;
            return (anchor - above.pivot) * above.Size;
        }
    }

    internal override void Attached()
    {
        var at = Node.RawLocalPosition;
        anchoredPosition = new Vector2(at.X, at.Y);
        depth = at.Z;
        isStale = false;
        MarkStale();
    }

    /// <summary>Works out size and place if anything they hang on has changed.</summary>
    internal void Resolve()
    {
        if (!isStale && !hasMoved) return;

        isStale = hasMoved = false;
        var measured = (anchorMax - anchorMin) * ParentSize + sizeDelta;
        // Meshes begin at the pivot.
        if (measured != size || pivot != measuredPivot)
        {
            (size, measuredPivot) = (measured, pivot);
            GameLoop.Current.Hierarchy.Resized(this);
        }

        Node.TakePosition(new Vector3(AnchorPoint + anchoredPosition, depth));
    }

    /// <summary>Moves the pivot to a place in the parent's measures.</summary>
    internal void PlaceAt(Vector3 localPosition)
    {
        depth = localPosition.Z;
        var wanted = new Vector2(localPosition.X, localPosition.Y) - AnchorPoint;
        if (wanted != anchoredPosition) AnchoredPosition = wanted;
        else MarkStale();
    }

    // As with placement, everything below a stale rectangle is stale already.
    internal void MarkStale()
    {
        if (isStale) return;

        isStale = true;
        GameLoop.Current.Hierarchy.StaleRectangles.Add(this);
        Node.MoveWorld();
        foreach (var child in Node.ChildList) child.Rectangle?.MarkStale();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;

        field = value;
        MarkStale();
    }
}
