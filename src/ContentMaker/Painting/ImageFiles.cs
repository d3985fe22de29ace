using SkiaSharp;

namespace Orvane.ContentMaker.Painting;

/// <summary>Turns a painted image into the bytes of its file, and disposes of it.</summary>
public static class ImageFiles
{
    public static byte[] ToJpeg(this SKImage image, int quality = 88) => Encode(image, SKEncodedImageFormat.Jpeg, quality);

    public static byte[] ToPng(this SKImage image) => Encode(image, SKEncodedImageFormat.Png, 100);

    private static byte[] Encode(SKImage image, SKEncodedImageFormat format, int quality)
    {
        using (image)
        {
            using var data = image.Encode(format, quality);
            return data.ToArray();
        }
    }
}
