using System.Globalization;
using System.Runtime.InteropServices;
using System.Xml;
using SkiaSharp;

namespace Orvane.Engine.Drawing;

/// <summary>Fills textures by drawing: from vector files, or by code.</summary>
public static class DrawnImage
{
    /// <summary>
    /// Texture pixels for one logical pixel, so that icons stay sharp on fine screens and when they grow. On others the host
    /// sets it to 1: nobody sees the finer pixels there, and they take four times the memory and the time.
    /// </summary>
    public static float Density { get; internal set; } = 2;

    /// <summary>Draws on an empty texture of that logical size when it is first needed; y runs down, as usual there.</summary>
    /// <param name="draw">May be called on any thread, and again later.</param>
    public static Texture Draw(float width, float height, Action<SKCanvas> draw, string name = "", float? density = null, bool mipmaps = true)
    {
        var fineness = density ?? Density;
        var (w, h) = (Math.Max(1, (int)MathF.Round(width * fineness)), Math.Max(1, (int)MathF.Round(height * fineness)));
        return new Texture(w, h, () => DrawPixels(w, h, width, height, draw, mipmaps), mipmaps) { Name = name };
    }

    private static unsafe MadePixels DrawPixels(int w, int h, float width, float height, Action<SKCanvas> draw, bool mipmaps)
    {
        var info = new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul);
        var bytes = new byte[info.BytesSize];
        fixed (byte* pixels = bytes)
        {
            using var surface = SKSurface.Create(info, (nint)pixels, info.RowBytes);
            surface.Canvas.Scale(w / width, h / height);
            draw(surface.Canvas);
        }

        ImageFile.FlipRows(bytes, info.RowBytes);
        return new MadePixels(Pixels: null, mipmaps ? [bytes, .. MadePixels.Shrink(MemoryMarshal.Cast<byte, uint>(bytes), w, h)] : [bytes]);
    }

    /// <summary>
    /// Makes a sprite of a vector file at its own size. "data-slice" on its first element tells the rims of a nine-slice as
    /// left, top, right and bottom, "data-seamless" that it can be laid side by side.
    /// </summary>
    /// <exception cref="XmlException">It is not well-formed.</exception>
    /// <exception cref="FormatException">It is no drawing, or does not tell its size.</exception>
    public static Sprite FromSvg(string text, string name = "")
    {
        using var reader = XmlReader.Create(new StringReader(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        var slice = reader.GetAttribute("data-slice");
        var isSeamless = reader.GetAttribute("data-seamless") == "true";
        var (width, height) = ReadSize(reader, name);
        // A mistake further down is told now, and not when the picture is first seen.
        while (reader.Read()) { }

        // Large illustrations are shown at their own size at most.
        var density = Math.Max(width, height) > 600 ? 1 : Density;
        var texture = Draw(width, height, canvas =>
        {
            using var picture = VectorFile.Read(text);
            canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
            canvas.DrawPicture(picture);
        }, name, density);
        if (isSeamless) texture.Wrap = Wrap.Repeat;

        var border = slice is not null && ReadNumbers(slice) is [var left, var top, var right, var bottom]
            ? new Interface.Insets(left * density, top * density, right * density, bottom * density) : default;
        return new Sprite(texture, border: border) { Name = name, Density = density };
    }

    private static (float Width, float Height) ReadSize(XmlReader reader, string name)
    {
        if (reader.LocalName != "svg") throw new FormatException($"'{name}' is no drawing: it begins with <{reader.LocalName}>.");
        if (ReadNumbers(reader.GetAttribute("width") + " " + reader.GetAttribute("height")) is [> 0 and var width, > 0 and var height]) return (width, height);
        if (ReadNumbers(reader.GetAttribute("viewBox") ?? "") is [_, _, > 0 and var wide, > 0 and var high]) return (wide, high);

        throw new FormatException($"'{name}' needs a view box, such as viewBox=\"0 0 48 48\".");
    }

    private static float[] ReadNumbers(string text) =>
        [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];
}
