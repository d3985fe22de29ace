using Orvane.Engine.Json;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The part of a pattern that its preview shows, as shares from the left and from below.</summary>
public readonly record struct CropCoordinates(float X1, float Y1, float X2, float Y2)
{
    public CropCoordinates(JsonNode preview) : this(preview["x1"].AsFloat, preview["y1"].AsFloat, preview["x2"].AsFloat, preview["y2"].AsFloat) { }

    /// <summary>The square in the upper left of that part, with red 0 for cells that are done; none if the part is empty or lies outside.</summary>
    public Texture? CropToSquare(Texture progress, int newSize)
    {
        if (!new[] { X1, Y1, X2, Y2 }.All(share => share is >= 0 and <= 1)) return null;
        var (xa, xb) = ((int)MathF.Round(X1 * progress.Width), (int)MathF.Round(X2 * progress.Width));
        var (ya, yb) = ((int)MathF.Round(Y1 * progress.Height), (int)MathF.Round(Y2 * progress.Height));
        var side = Math.Min(Math.Abs(xb - xa), Math.Abs(yb - ya));
        if (side == 0) return null;

        var (left, bottom) = (Math.Min(xa, xb), Math.Max(ya, yb) - side);
        var mask = new Texture(newSize, newSize, PixelFormat.R8) { Name = "Diamond_Preview_CropSquare", Filter = Filter.Point };
        for (var y = 0; y < newSize; y++)
        for (var x = 0; x < newSize; x++)
            mask.Pixels[y * newSize + x] = (byte)(progress.GetPixel(left + x * side / newSize, bottom + y * side / newSize).A > 0 ? 0 : 255);
        return mask;
    }
}
