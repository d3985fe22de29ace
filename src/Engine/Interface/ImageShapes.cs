using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>The shapes of images: plain, nine-sliced, tiled and filled.</summary>
internal static class ImageShapes
{
    private static readonly Rgba White = new(255, 255, 255);

    public static void Build(Image image, Shape shape)
    {
        var place = image.Rectangle.Local;
        if (image.Sprite is not { } sprite || sprite == null)
        {
            if (image.Kind == ImageKind.Filled) Fill(image, shape, place, new Rect(0, 0, 1, 1));
            else shape.Add(place, new Rect(0, 0, 1, 1), White);
            return;
        }

        if (image.KeepsAspect && image.Kind is ImageKind.Plain or ImageKind.Filled) place = Fit(place, sprite.Size);
        var rim = new Vector2(sprite.Rim / sprite.Density);
        place = new Rect(place.Min - rim, place.Size + rim * 2);
        if (image.Kind == ImageKind.Sliced && sprite.Border != default) Slice(shape, place, sprite);
        else if (image.Kind == ImageKind.Tiled) Tile(shape, place, sprite);
        else if (image.Kind == ImageKind.Filled && sprite.Border != default && image.FillKind != FillKind.Radial) FillSliced(image, shape, place, sprite);
        else if (image.Kind == ImageKind.Filled) Fill(image, shape, place, sprite.Uv);
        else shape.Add(place, sprite.Uv, White);
    }

    private static Rect Fit(Rect place, Vector2 size)
    {
        if (size.X <= 0 || size.Y <= 0) return place;

        var fitted = size * Math.Min(place.Width / size.X, place.Height / size.Y);
        return new Rect(place.Center - fitted / 2, fitted);
    }

    public static void Slice(Shape shape, Rect place, Sprite sprite)
    {
        var border = sprite.Border;
        var (low, high) = (new Vector2(border.Left, border.Bottom) / sprite.Density, new Vector2(border.Right, border.Top) / sprite.Density);
        // Rims that do not fit shrink alike on both axes: round corners stay round, and a low shape becomes a pill.
        var fit = 1f;
        for (var axis = 0; axis < 2; axis++)
            if (low[axis] + high[axis] > place.Size[axis]) fit = Math.Min(fit, place.Size[axis] / (low[axis] + high[axis]));
        (low, high) = (low * fit, high * fit);

        var pixels = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        var (uv, uvLow, uvHigh) = (sprite.Uv, new Vector2(border.Left, border.Bottom) / pixels, new Vector2(border.Right, border.Top) / pixels);
        Span<Vector2> at = [place.Min, place.Min + low, place.Max - high, place.Max];
        Span<Vector2> from = [uv.Min, uv.Min + uvLow, uv.Max - uvHigh, uv.Max];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var (min, max) = (new Vector2(at[column].X, at[row].Y), new Vector2(at[column + 1].X, at[row + 1].Y));
                if (max.X <= min.X || max.Y <= min.Y) continue;

                shape.Add(Rect.FromCorners(min, max),
                    Rect.FromCorners(new Vector2(from[column].X, from[row].Y), new Vector2(from[column + 1].X, from[row + 1].Y)), White);
            }
    }

    private static void Tile(Shape shape, Rect place, Sprite sprite)
    {
        var size = sprite.Size;
        if (size.X < 1 || size.Y < 1) return;

        var uv = sprite.Uv;
        for (var y = place.YMin; y < place.YMax; y += size.Y)
            for (var x = place.XMin; x < place.XMax; x += size.X)
            {
                var part = new Vector2(Math.Min(size.X, place.XMax - x), Math.Min(size.Y, place.YMax - y));
                shape.Add(new Rect(new Vector2(x, y), part), new Rect(uv.Min, uv.Size * part / size), White);
            }
    }

    /// <summary>A bar whose growing end is as round as the other one.</summary>
    private static void FillSliced(Image image, Shape shape, Rect place, Sprite sprite)
    {
        if (image.FillAmount <= 0) return;

        var axis = image.FillKind == FillKind.Horizontal ? 0 : 1;
        var (size, min) = (place.Size, place.Min);
        size[axis] = Math.Min(size[axis], Math.Max(size[axis] * image.FillAmount, size[1 - axis]));
        if (image.FillsBackwards) min[axis] += place.Size[axis] - size[axis];
        Slice(shape, new Rect(min, size), sprite);
    }

    private static void Fill(Image image, Shape shape, Rect place, Rect uv)
    {
        var amount = image.FillAmount;
        if (amount <= 0) return;
        if (amount >= 1)
        {
            shape.Add(place, uv, White);
            return;
        }

        if (image.FillKind == FillKind.Radial)
        {
            FillRound(shape, place, uv, amount, image.FillsBackwards);
            return;
        }

        var share = image.FillKind == FillKind.Horizontal ? new Vector2(amount, 1) : new Vector2(1, amount);
        var start = image.FillsBackwards ? Vector2.One - share : Vector2.Zero;
        shape.Add(new Rect(place.Min + place.Size * start, place.Size * share), new Rect(uv.Min + uv.Size * start, uv.Size * share), White);
    }

    /// <summary>A piece of the rectangle from the top with the clock, as fans of at most an eighth.</summary>
    private static void FillRound(Shape shape, Rect place, Rect uv, float amount, bool isBackwards)
    {
        var end = amount * MathF.Tau;
        for (var from = 0f; from < end - 1e-5f;)
        {
            // Cut at every eighth: there lie the corners and the middles of the sides.
            var to = Math.Min(end, (MathF.Floor(from / (MathF.PI / 4) + 1e-4f) + 1) * (MathF.PI / 4));
            var center = At(0, 0);
            shape.Add(center, Edge(from), Edge(to), center);
            from = to;
        }

        Corner Edge(float angle)
        {
            var (x, y) = (MathF.Sin(angle) * (isBackwards ? -1 : 1), MathF.Cos(angle));
            var reach = Math.Max(MathF.Abs(x), MathF.Abs(y));
            return At(x / reach, y / reach);
        }

        Corner At(float x, float y)
        {
            var share = new Vector2(x + 1, y + 1) / 2;
            return new Corner(place.Min + place.Size * share, uv.Min + uv.Size * share, White);
        }
    }
}
