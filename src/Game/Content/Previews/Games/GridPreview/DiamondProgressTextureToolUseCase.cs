using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>The part of a pattern that its preview shows, as shares from the left and from below.</summary>
public readonly record struct CropCoordinates(float X1, float Y1, float X2, float Y2)
{
    public CropCoordinates(JsonNode preview) : this(preview["x1"].AsFloat, preview["y1"].AsFloat, preview["x2"].AsFloat, preview["y2"].AsFloat) { }

    /// <summary>The square in the upper left of that part; none if the part is empty or lies outside.</summary>
    public (int Left, int Bottom, int Side)? SquareOf(Texture pattern)
    {
        if (!new[] { X1, Y1, X2, Y2 }.All(share => share is >= 0 and <= 1)) return null;
        var (xa, xb) = ((int)MathF.Round(X1 * pattern.Width), (int)MathF.Round(X2 * pattern.Width));
        var (ya, yb) = ((int)MathF.Round(Y1 * pattern.Height), (int)MathF.Round(Y2 * pattern.Height));
        var side = Math.Min(Math.Abs(xb - xa), Math.Abs(yb - ya));
        return side == 0 ? null : (Math.Min(xa, xb), Math.Max(ya, yb) - side, side);
    }
}

/// <summary>Makes the masks of a preview, whose red is 0 where a cell is done. Each is new, and the caller's.</summary>
public interface IDiamondProgressTextureToolUseCase : IDisposable
{
    /// <summary>None for a crop that <see cref="CropCoordinates.SquareOf"/> refuses.</summary>
    Texture? CropToSquare(Texture progressMask, JsonNode preview, int newSize, bool addBorder);

    Texture AddRedBorder(Texture texture, int thickness, float red);

    /// <summary>From the progress file's picture.</summary>
    Texture? ConvertAlpha8ToR8(Texture? source);

    /// <summary>Tilts each diamond that is laid a little, so that they do not all shine alike.</summary>
    Texture CreateTemporaryMaskTexture(Texture progressMask);
}

/// <inheritdoc cref="IDiamondProgressTextureToolUseCase"/>
[AutoRegisterUseCase]
public class DiamondProgressTextureToolUseCase : OrvaneUseCase, IDiamondProgressTextureToolUseCase
{
    private const float MostDegrees = 3;

    public Texture? CropToSquare(Texture progressMask, JsonNode preview, int newSize, bool addBorder)
    {
        if (new CropCoordinates(preview).SquareOf(progressMask) is not var (left, bottom, side)) return null;
        var square = Paint("Diamond_Preview_CropSquare", side, side, progressMask.Format, (x, y) => progressMask.GetPixel(left + x, bottom + y));
        var resized = ResizeTextureNearestNeighbor(square, newSize, newSize)!;
        Engine.EngineObject.DestroyNow(square);
        if (!addBorder) return resized;

        var framed = AddRedBorder(resized, 1, 1);
        Engine.EngineObject.DestroyNow(resized);
        return framed;
    }

    public Texture AddRedBorder(Texture texture, int thickness, float red)
    {
        var (width, height) = (texture.Width, texture.Height);
        var framed = Paint("Diamond_Preview_RedBorder", width + 2 * thickness, height + 2 * thickness, texture.Format, (_, _) => new Color(red, 0, 0));
        framed.SetPixels(thickness, thickness, width, height, texture.GetPixels());
        return framed;
    }

    public Texture? ConvertAlpha8ToR8(Texture? source)
    {
        if (source != null)
            return Paint("Diamond_Preview_Alpha8ToR8", source.Width, source.Height, PixelFormat.R8, (x, y) => new(source.GetPixel(x, y).A > 0 ? 0 : 1, 0, 0));
        OVL.Error("Source Alpha8 texture is null.");
        return null;
    }

    public Texture CreateTemporaryMaskTexture(Texture progressMask) =>
        Paint("Diamond_Preview_TempMask", progressMask.Width, progressMask.Height, PixelFormat.Rgba8, (x, y) => progressMask.GetPixel(x, y).R > 0
            ? GemTilt.Empty
            : GemTilt.CalculateColorForRotationAndType(new(RandomTilt(), RandomTilt(), RandomTilt()), (ElementType)Chance.Shared.Range(0, 2)));

    public Texture? ResizeTextureNearestNeighbor(Texture? source, int width, int height)
    {
        if (source != null)
            return Paint("Diamond_Preview_Resized", width, height, source.Format,
                (x, y) => source.GetPixel(x * source.Width / width, y * source.Height / height));
        OVL.Error("Source texture is null.");
        return null;
    }

    private static Texture Paint(string name, int width, int height, PixelFormat format, Func<int, int, Color> colorAt)
    {
        var texture = new Texture(width, height, format, linear: true) { Name = name, Filter = Filter.Point };
        for (var x = 0; x < width; x++)
        for (var y = 0; y < height; y++)
            texture.SetPixel(x, y, colorAt(x, y));
        return texture;
    }

    private static float RandomTilt() => Chance.Shared.Range(-MostDegrees, MostDegrees);
}
