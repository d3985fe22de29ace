using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>Places the children of its node.</summary>
public abstract class LayoutGroup : Behaviour, ILayoutSource
{
    private Insets padding;
    private TextAlignment alignment = TextAlignment.Left;
    private VerticalAlignment verticalAlignment = VerticalAlignment.Top;

    /// <summary>Margins inside the rectangle; they may be negative.</summary>
    [Field] public Insets Padding { get => padding; set => Set(ref padding, value); }

    [Field] public TextAlignment Alignment { get => alignment; set => Set(ref alignment, value); }
    [Field] public VerticalAlignment VerticalAlignment { get => verticalAlignment; set => Set(ref verticalAlignment, value); }

    public float GetMinimum(int axis) => Measure(axis, minimum: true);
    public float GetPreferred(int axis) => Measure(axis, minimum: false);

    /// <summary>Sizes and places the children along one axis; widths always come before heights.</summary>
    internal abstract void Arrange(int axis);

    private protected abstract float Measure(int axis, bool minimum);

    private protected float PaddingOf(int axis) => axis == 0 ? padding.Left + padding.Right : padding.Top + padding.Bottom;

    /// <summary>Where a content of that length begins, from the left or from the top.</summary>
    private protected float StartOf(int axis, float length)
    {
        var room = Rectangle.Size[axis] - PaddingOf(axis) - length;
        var share = axis == 0 ? (int)alignment / 2f : (int)verticalAlignment / 2f;
        return (axis == 0 ? padding.Left : padding.Top) + room * share;
    }

    /// <summary>Puts a child at a distance from the left or the top edge.</summary>
    private protected static void Place(Rectangle child, int axis, float at, float? size)
    {
        // Anchored to the upper left corner, so that a later change of the parent's size moves nothing before the next layout.
        var (min, max) = (child.AnchorMin, child.AnchorMax);
        min[axis] = max[axis] = axis;
        (child.AnchorMin, child.AnchorMax) = (min, max);
        var length = size ?? child.SizeDelta[axis];
        var (sizeDelta, position) = (child.SizeDelta, child.AnchoredPosition);
        sizeDelta[axis] = length;
        var scaled = length * (axis == 0 ? child.Node.LocalScale.X : child.Node.LocalScale.Y);
        position[axis] = axis == 0 ? at + scaled * child.Pivot.X : -at - scaled * (1 - child.Pivot.Y);
        (child.SizeDelta, child.AnchoredPosition) = (sizeDelta, position);
    }

    protected override void OnEnabled() => Layouts.Mark(this);
    protected override void OnDisabled() => Layouts.Mark(this);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;

        field = value;
        Layouts.Mark(this);
    }

    private protected readonly struct Children(Node node)
    {
        public Enumerator GetEnumerator() => new(node.Children);

        /// <summary>The children that take part: active, with a rectangle, and not exempt.</summary>
        public struct Enumerator(IReadOnlyList<Node> nodes)
        {
            private int place = -1;

            public Rectangle Current => nodes[place].Rectangle!;

            public bool MoveNext()
            {
                while (++place < nodes.Count)
                {
                    var node = nodes[place];
                    if (node.IsActiveSelf && node.Rectangle is not null && !node.IsDoomed && node.Get<LayoutElement>() is not { IsIgnored: true, Enabled: true }) return true;
                }

                return false;
            }
        }
    }

    private protected Children Members => new(Node);
}

/// <summary>Places children one after another.</summary>
public abstract class LineGroup : LayoutGroup
{
    private float spacing;
    private bool sizesWidth;
    private bool sizesHeight;
    private bool fillsAcross;

    [Field] public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Gives the children the width they want; else they keep their own.</summary>
    [Field] public bool SizesWidth { get => sizesWidth; set => Set(ref sizesWidth, value); }

    [Field] public bool SizesHeight { get => sizesHeight; set => Set(ref sizesHeight, value); }

    /// <summary>Gives sized children all the room across the line.</summary>
    [Field] public bool FillsAcross { get => fillsAcross; set => Set(ref fillsAcross, value); }

    private protected abstract int Along { get; }

    private protected override float Measure(int axis, bool minimum)
    {
        var (total, most, count) = (0f, 0f, 0);
        foreach (var child in Members)
        {
            var length = LengthOf(child, axis, minimum);
            total += length;
            most = Math.Max(most, length);
            count++;
        }

        return PaddingOf(axis) + (axis == Along ? total + spacing * Math.Max(0, count - 1) : most);
    }

    internal override void Arrange(int axis)
    {
        var sizes = axis == 0 ? sizesWidth : sizesHeight;
        if (axis != Along)
        {
            var room = Rectangle.Size[axis] - PaddingOf(axis);
            foreach (var child in Members)
            {
                var length = !sizes ? LengthOf(child, axis, false) : fillsAcross ? room : Math.Min(room, LengthOf(child, axis, false));
                Place(child, axis, StartOf(axis, length), sizes ? length : null);
            }

            return;
        }

        var wanted = Measure(axis, minimum: false);
        var free = Rectangle.Size[axis] - wanted;
        var growth = 0f;
        foreach (var child in Members) growth += GrowthOf(child);

        // Too little room: what can shrink gives way in proportion, down to its minimum.
        var shrinking = free < 0 && sizes ? Math.Min(1, -free / Math.Max(1e-6f, wanted - Measure(axis, minimum: true))) : 0;
        var grown = free > 0 && growth > 0 && sizes;
        var at = StartOf(axis, grown ? Rectangle.Size[axis] - PaddingOf(axis) : Math.Min(wanted, shrinking > 0 ? Rectangle.Size[axis] : wanted) - PaddingOf(axis));
        foreach (var child in Members)
        {
            var length = LengthOf(child, axis, false);
            if (shrinking > 0) length -= (length - LengthOf(child, axis, true)) * shrinking;
            if (grown) length += free * GrowthOf(child) / growth;
            Place(child, axis, at, sizes ? length : null);
            at += length * (sizes ? 1 : 1) + spacing;
        }
    }

    private float LengthOf(Rectangle child, int axis, bool minimum)
    {
        var scale = axis == 0 ? child.Node.LocalScale.X : child.Node.LocalScale.Y;
        if (!(axis == 0 ? sizesWidth : sizesHeight)) return child.SizeDelta[axis] * scale;
        return minimum ? Layouts.GetMinimum(child, axis) : Layouts.GetPreferred(child, axis);
    }

    private static float GrowthOf(Rectangle child) => child.Node.Get<LayoutElement>() is { Enabled: true } element ? element.Grows : 0;
}

/// <summary>A row from left to right.</summary>
public sealed class HorizontalGroup : LineGroup
{
    private protected override int Along => 0;
}

/// <summary>A column from the top down.</summary>
public sealed class VerticalGroup : LineGroup
{
    private protected override int Along => 1;
}

/// <summary>Rows of cells of one size, filled from the upper left.</summary>
public sealed class GridGroup : LayoutGroup
{
    private Vector2 cellSize = new(100);
    private Vector2 spacing;
    private int columns;

    [Field] public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }
    [Field] public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>The number of columns; 0 for as many as fit.</summary>
    [Field] public int Columns { get => columns; set => Set(ref columns, value); }

    private protected override float Measure(int axis, bool minimum)
    {
        var count = CountMembers();
        var inRow = axis == 0 && columns == 0 ? (minimum ? 1 : count) : ColumnsNow();
        var cells = axis == 0 ? Math.Min(inRow, count) : (count + inRow - 1) / inRow;
        return PaddingOf(axis) + Math.Max(0, cells * (cellSize[axis] + spacing[axis]) - spacing[axis]);
    }

    internal override void Arrange(int axis)
    {
        var inRow = ColumnsNow();
        var count = CountMembers();
        var cells = axis == 0 ? Math.Min(inRow, count) : (count + inRow - 1) / inRow;
        var start = StartOf(axis, Math.Max(0, cells * (cellSize[axis] + spacing[axis]) - spacing[axis]));
        var place = 0;
        foreach (var child in Members)
        {
            var cell = axis == 0 ? place % inRow : place / inRow;
            Place(child, axis, start + cell * (cellSize[axis] + spacing[axis]), cellSize[axis]);
            place++;
        }
    }

    private int ColumnsNow() => columns > 0 ? columns
        : Math.Max(1, (int)((Rectangle.Width - PaddingOf(0) + spacing.X + 0.01f) / Math.Max(1, cellSize.X + spacing.X)));

    private int CountMembers()
    {
        var count = 0;
        foreach (var _ in Members) count++;
        return count;
    }
}
