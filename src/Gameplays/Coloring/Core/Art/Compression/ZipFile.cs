/*
 * Packs a list of texts into one compressed file and cuts them apart again. Add collects the
 * texts; Save joins header and texts, compresses them as UTF-8, enciphers the result if asked and
 * writes it. DecompressFromBytes goes the opposite way and needs no instance: it deciphers,
 * inflates, reads the header and returns slices of the inflated text.
 */
using System.Buffers;
using System.Globalization;
using System.IO.Compression;
using System.Text;
using Orvane.Content;

namespace Orvane.Gameplays.Coloring;

/// <summary>Several texts in one file: their lengths, a semicolon, then the texts; compressed, and enciphered when it travels.</summary>
public sealed class ZipFile
{
    public const string PackageName = "zipFile.bytes";
    private const char LengthsEnd = ';';

    // No picture comes near it; a small damaged file must not fill the memory.
    private const int LargestText = 256 << 20;

    private readonly string path;
    private readonly string name = "";
    private readonly string nameWithExtension = "";
    private readonly List<string> filesTexts = [];

    public ZipFile(string fullPath) => path = fullPath;

    /// <summary>
    /// Here the path is a folder, to which FullPath adds PackageName; the name itself only serves
    /// the message of a failed Save.
    /// </summary>
    public ZipFile(string path, string name) => (this.path, this.name, nameWithExtension) = (path, name, PackageName);

    public string FullPath => Path.Combine(path, nameWithExtension);

    public void Add(string fileText) => filesTexts.Add(fileText);

    public void Clear() => filesTexts.Clear();

    /// <summary>
    /// Texts "abc" and "de" give "3 2;". The lengths count chars, not bytes, because the slices are
    /// cut from the decoded string; byte counts would go wrong after the first letter outside
    /// ASCII.
    /// </summary>
    public string GenerateFileDescription() =>
        filesTexts.Count == 0 ? "" : string.Join(' ', filesTexts.Select(text => text.Length.ToString(CultureInfo.InvariantCulture))) + LengthsEnd;

    public void Save(bool encrypt)
    {
        using var packed = new MemoryStream();
        // The stream is closed before the bytes are taken, since closing it writes the last block
        // and the checksum.
        using (var zlib = new ZLibStream(packed, new ZLibCompressionOptions { CompressionLevel = 9 }))
            zlib.Write(Encoding.UTF8.GetBytes(GenerateFileDescription() + string.Concat(filesTexts)));

        var bytes = packed.ToArray();
        if (encrypt) bytes = new SimpleAes().Encrypt(bytes) ?? throw new InvalidOperationException($"Package '{name}' could not be enciphered.");
        Files.Write(FullPath, bytes);
    }

    /// <summary>The texts as pieces of one text, which is never copied.</summary>
    public static StringParserEntry[] DecompressFromBytes(byte[] bytes, bool decrypt)
    {
        if (decrypt) bytes = new SimpleAes().DecryptRc2(bytes);

        var text = Inflate(bytes);
        // The first semicolon ends the header, which has only digits and spaces before it; later
        // ones belong to the texts.
        var end = text.IndexOf(LengthsEnd);
        if (end < 0) throw new InvalidDataException("The package does not tell the lengths of its texts.");

        List<StringParserEntry> texts = [];
        // For "3 2;abcde" the first text starts at 4 and the second at 7.
        var start = end + 1;
        foreach (var part in text[..end].Split(' '))
        {
            if (!int.TryParse(part, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var length)) continue;

            texts.Add(StringParserEntriesPool.Get(text, start, length));
            start += length;
        }

        return [.. texts];
    }

    private static string Inflate(byte[] bytes)
    {
        using var zlib = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress);
        // Only a first guess at the size, at least 64 KiB; the loop doubles the buffer when it is
        // full.
        var buffer = ArrayPool<byte>.Shared.Rent(Math.Max(1 << 16, bytes.Length * 6));
        try
        {
            var length = 0;
            // Reading ends at 0 bytes. A full buffer must therefore grow before the next round, or
            // a read with no room left would look like the end of the stream.
            for (int read; (read = zlib.Read(buffer, length, buffer.Length - length)) > 0;)
            {
                length += read;
                if (length < buffer.Length) continue;
                if (length > LargestText) throw new InvalidDataException("The package is far too large for a picture.");

                var larger = ArrayPool<byte>.Shared.Rent(buffer.Length * 2);
                buffer.CopyTo(larger, 0);
                // The old buffer goes back once its content is copied, and the finally block
                // returns whichever is held last, so each is returned once.
                ArrayPool<byte>.Shared.Return(buffer);
                buffer = larger;
            }

            return Encoding.UTF8.GetString(buffer, 0, length);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }
}
