using System.Runtime.InteropServices;
using System.Text;

namespace Orvane.ContentMaker.Films;

/// <summary>Packs JPEG pictures into a silent video.</summary>
internal static class AviFile
{
    public static byte[] Write(byte[][] pictures, int width, int height, int framesPerSecond)
    {
        var (count, jpeg) = (pictures.Length, Mark("MJPG"));
        var stream = List("LIST", "strl",
            Chunk("strh", Numbers(Mark("vids"), jpeg, 0, 0, 0, 1, framesPerSecond, 0, count, 0, -1, 0, 0, width | height << 16)),
            Chunk("strf", Numbers(40, width, height, 1 | 24 << 16, jpeg, width * height * 3, 0, 0, 0, 0)));
        var header = List("LIST", "hdrl", Chunk("avih", Numbers(1_000_000 / framesPerSecond, 0, 0, 0, count, 0, 1, 0, width, height, 0, 0, 0, 0)), stream);
        return List("RIFF", "AVI ", header, List("LIST", "movi", [.. pictures.Select(picture => Chunk("00dc", picture))]));
    }

    private static int Mark(string letters) => BitConverter.ToInt32(Encoding.ASCII.GetBytes(letters));

    private static byte[] Numbers(params ReadOnlySpan<int> numbers) => MemoryMarshal.AsBytes(numbers).ToArray();

    // Chunks begin at even places.
    private static byte[] Chunk(string mark, byte[] content) => [.. Numbers(Mark(mark), content.Length), .. content, .. new byte[content.Length & 1]];

    private static byte[] List(string mark, string kind, params byte[][] chunks)
    {
        using var content = new MemoryStream();
        content.Write(Numbers(Mark(kind)));
        foreach (var chunk in chunks) content.Write(chunk);
        return Chunk(mark, content.ToArray());
    }
}
