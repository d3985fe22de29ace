/*
 * Finds the pictures and sound in an AVI file that is held whole in memory. The constructor checks
 * the marks at the start, then ReadList walks the chunks and notes where each piece lies, without
 * decoding it. GetPicture and GetSound return views of those same bytes.
 */
using System.Buffers.Binary;

namespace Orvane.Engine.Interface;

/// <summary>The pictures and sound of an AVI file. Pictures stay packed until they are shown.</summary>
internal sealed class Film
{
    private readonly byte[] file;

    private Film(byte[] file)
    {
        this.file = file;
        if (!Is(0, "RIFF") || !Is(8, "AVI ")) throw new FormatException("it is no AVI file.");

        ReadList(12, file.Length);
        if (Frames.Count == 0 || SecondsPerFrame <= 0) throw new FormatException("it has no pictures.");
    }

    /// <summary>Where each picture lies in the file.</summary>
    public List<(int Start, int Length)> Frames { get; } = [];

    public List<(int Start, int Length)> Sound { get; } = [];
    public double SecondsPerFrame { get; private set; }
    public double Length => SecondsPerFrame * Frames.Count;
    public int Channels { get; private set; }
    public int Rate { get; private set; }

    public static Film Read(string path) => new(File.ReadAllBytes(path));

    public ReadOnlySpan<byte> GetPicture(int frame) => file.AsSpan(Frames[frame].Start, Frames[frame].Length);
    public ReadOnlySpan<byte> GetSound(int part) => file.AsSpan(Sound[part].Start, Sound[part].Length);

    /// <summary>
    /// Each chunk is a mark of four bytes, a length of four bytes and then its data. Lists hold
    /// further chunks and are read by recursion.
    /// </summary>
    private void ReadList(int at, int end)
    {
        while (at + 8 <= end)
        {
            var (start, length) = (at + 8, BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at + 4)));
            // A length that is negative or leaves the enclosing list ends the reading of that
            // list; what was noted before stays.
            if (length < 0 || length > end - start) return;

            // The list's own four-byte name comes before its first chunk and is skipped.
            if (Is(at, "LIST")) ReadList(start + 4, start + length);
            else if (Is(at, "avih") && length >= 4) SecondsPerFrame = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(start)) / 1e6;
            else if (Is(at, "strf") && length is >= 16 and < 40) ReadSoundFormat(start);
            else if (Is(at + 2, "dc") && length > 0) Frames.Add((start, length));
            else if (Is(at + 2, "wb")) Sound.Add((start, length));
            // Parts begin at even places.
            at = start + length + (length & 1);
        }
    }

    /// <summary>
    /// For other formats Channels and Rate stay 0, which makes FilmSound.Start return null.
    /// </summary>
    private void ReadSoundFormat(int at)
    {
        var format = file.AsSpan(at);
        // Only plain samples of 16 bits; anything else stays silent.
        if (BinaryPrimitives.ReadInt16LittleEndian(format) != 1 || BinaryPrimitives.ReadInt16LittleEndian(format[14..]) != 16) return;

        (Channels, Rate) = (BinaryPrimitives.ReadInt16LittleEndian(format[2..]), BinaryPrimitives.ReadInt32LittleEndian(format[4..]));
    }

    private bool Is(int at, string mark)
    {
        if (at + mark.Length > file.Length) return false;

        for (var i = 0; i < mark.Length; i++)
            if (file[at + i] != mark[i]) return false;
        return true;
    }
}
