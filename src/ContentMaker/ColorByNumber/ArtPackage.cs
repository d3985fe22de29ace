using System.IO.Compression;
using System.Text;
using Orvane.Engine;

namespace Orvane.ContentMaker.ColorByNumber;

/// <summary>Writes the package of a colour-by-number art: the texts behind a header of their lengths, compressed and enciphered.</summary>
public static class ArtPackage
{
    private const int KeyLength = 5;

    public static byte[] Write(ArtDocuments art)
    {
        string[] texts = [art.Shapes, art.Spots, art.Lines, art.Metadata];
        using var memory = new MemoryStream();
        using (var zlib = new ZLibStream(memory, CompressionLevel.Optimal))
            zlib.Write(Encoding.UTF8.GetBytes(string.Join(' ', texts.Select(text => text.Length)) + ";" + string.Concat(texts)));
        return memory.ToArray();
    }

    // An old, weak cipher: the format is given, and hides pictures from curious eyes only.
    public static byte[] Encipher(byte[] package, byte[] key, byte[] vector) => Rc2.Encrypt(package, key.AsSpan(0, KeyLength), vector);
}
