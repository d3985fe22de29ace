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
        var length = size ?? child.Size[axis];
        // Anchored to the upper left corner, so that a later change of the parent's size moves nothing before the next layout.
        var (min, max) = (child.AnchorMin, child.AnchorMax);
        min[axis] = max[axis] = axis;
        (child.AnchorMin, child.AnchorMax) = (min, max);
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
