using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>Places the elements of a document: children in a row or column, or freely within their parent.</summary>
internal static class ElementLayout
{
    /// <summary>Gives the element a box in its parent, from the upper left corner, and places all inside.</summary>
    public static void Arrange(Element element, Vector2 place, Vector2 size)
    {
        var look = element.Look;
        element.PutInto(place, size);
        var padding = look.Padding;
        var inner = Vector2.Max(size - new Vector2(padding.Left + padding.Right, padding.Top + padding.Bottom), Vector2.Zero);
        var along = look.IsRow ? 0 : 1;
        var across = 1 - along;

        var (total, growth, growing, count) = (0f, 0f, 0f, 0);
        foreach (var child in element.Children)
        {
            if (!child.Look.IsShown) continue;
            if (child.Look.IsFree)
            {
                ArrangeFree(child, size);
                continue;
            }

            child.Wanted = Measure(child, inner, IsStretched(look, child) ? across : -1);
            total += child.Wanted[along] + MarginOf(child, along);
            growth += child.Look.Grow;
            if (child.Look.Grow > 0) growing += child.Wanted[along];
            count++;
        }

        if (count == 0) return;

        total += look.Gap * (count - 1);
        var free = inner[along] - total;
        var gap = look.Gap + (look.Along == Place.Between && count > 1 && growth == 0 ? Math.Max(0, free) / (count - 1) : 0);
        var at = growth > 0 || free < 0 && look.Along != Place.Center ? 0 : look.Along switch { Place.Center => free / 2, Place.End => free, _ => 0 };
        foreach (var child in element.Children)
        {
            if (!child.Look.IsShown || child.Look.IsFree) continue;

            var wanted = child.Wanted;
            // Those that grow share their room by their weights, so that buttons side by side become equal.
            if (growth > 0 && free > 0 && child.Look.Grow > 0) wanted[along] = (free + growing) * child.Look.Grow / growth;
            var margin = child.Look.Margin;
            var (before, beforeAcross) = along == 0 ? (margin.Left, margin.Top) : (margin.Top, margin.Left);
            var room = inner[across] - wanted[across] - MarginOf(child, across);
            var start = new Vector2(padding.Left, padding.Top);
            start[along] += at + before;
            start[across] += beforeAcross + (child.Look.OwnAcross ?? look.Across) switch { Place.Center => room / 2, Place.End => room, _ => 0 };
            Arrange(child, start, wanted);
            at += wanted[along] + MarginOf(child, along) + gap;
        }
    }

    /// <summary>The size that an element wants in a room.</summary>
    /// <param name="stretched">The axis on which it takes all of the room; -1 for none.</param>
    private static Vector2 Measure(Element element, Vector2 room, int stretched = -1)
    {
        var look = element.Look;
        var size = new Vector2(
            look.Width?.In(room.X) ?? (stretched == 0 ? room.X - MarginOf(element, 0) : float.NaN),
            look.Height?.In(room.Y) ?? (stretched == 1 ? room.Y - MarginOf(element, 1) : float.NaN));
        if (float.IsNaN(size.X) || float.IsNaN(size.Y))
        {
            var widest = float.IsNaN(size.X) ? Math.Min(room.X - MarginOf(element, 0), look.MaximumWidth?.In(room.X) ?? float.PositiveInfinity) : size.X;
            var content = MeasureContent(element, widest, room.Y);
            if (float.IsNaN(size.X)) size.X = content.X;
            if (float.IsNaN(size.Y)) size.Y = content.Y;
        }

        size.X = Math.Min(Math.Max(size.X, look.MinimumWidth?.In(room.X) ?? 0), look.MaximumWidth?.In(room.X) ?? float.PositiveInfinity);
        size.Y = Math.Max(size.Y, look.MinimumHeight?.In(room.Y) ?? 0);
        return size;
    }

    private static Vector2 MeasureContent(Element element, float width, float height)
    {
        var look = element.Look;
        var around = new Vector2(look.Padding.Left + look.Padding.Right, look.Padding.Top + look.Padding.Bottom);
        var size = element.MeasureText(width - around.X);
        if (look.Image is { } image && element.Kind == "image") size = Vector2.Max(size, image.Size);

        var along = look.IsRow ? 0 : 1;
        var (total, most, count) = (0f, 0f, 0);
        var inner = new Vector2(width, height) - around;
        foreach (var child in element.Children)
        {
            if (!child.Look.IsShown || child.Look.IsFree) continue;

            var wanted = Measure(child, inner);
            total += wanted[along] + MarginOf(child, along);
            most = Math.Max(most, wanted[1 - along] + MarginOf(child, 1 - along));
            count++;
        }

        if (count > 0) total += look.Gap * (count - 1);
        var content = along == 0 ? new Vector2(total, most) : new Vector2(most, total);
        return Vector2.Max(size, content) + around;
    }

    private static void ArrangeFree(Element child, Vector2 room)
    {
        var look = child.Look;
        var size = Measure(child, room);
        if (look is { Width: null, Left: { } left, Right: { } right }) size.X = room.X - left.In(room.X) - right.In(room.X);
        if (look is { Height: null, Top: { } top, Bottom: { } bottom }) size.Y = room.Y - top.In(room.Y) - bottom.In(room.Y);
        var x = look.Left?.In(room.X) ?? (look.Right is { } fromRight ? room.X - size.X - fromRight.In(room.X) : 0);
        var y = look.Top?.In(room.Y) ?? (look.Bottom is { } fromBottom ? room.Y - size.Y - fromBottom.In(room.Y) : 0);
        Arrange(child, new Vector2(x + look.Margin.Left, y + look.Margin.Top), size);
    }

    private static bool IsStretched(ElementLook above, Element child) => (child.Look.OwnAcross ?? above.Across) == Place.Stretch;

    private static float MarginOf(Element element, int axis)
    {
        var margin = element.Look.Margin;
        return axis == 0 ? margin.Left + margin.Right : margin.Top + margin.Bottom;
    }
}
