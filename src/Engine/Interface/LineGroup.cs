namespace Orvane.Engine.Interface;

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
            at += length + spacing;
        }
    }

    private float LengthOf(Rectangle child, int axis, bool minimum)
    {
        var scale = axis == 0 ? child.Node.LocalScale.X : child.Node.LocalScale.Y;
        if (!(axis == 0 ? sizesWidth : sizesHeight)) return child.Size[axis] * scale;
        return minimum ? Layouts.GetMinimum(child, axis) : Layouts.GetPreferred(child, axis);
    }

    private static float GrowthOf(Rectangle child) => child.Node.Get<LayoutElement>() is { Enabled: true } element ? element.Grows : 0;
}
