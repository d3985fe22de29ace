using System.Buffers.Binary;
using System.Globalization;
using System.IO.Compression;
using System.Text;

namespace Orvane.Gameplays.Coloring;

/// <summary>The progress of a picture as its files hold it: finished shapes in their order, and the spots of the others.</summary>
public sealed class SerializableArtProgress
{
    private const char SPOTS_SEPARATOR = ':';
    private const char SHAPES_SEPARATOR = ';';
    private const int LegacyVersion = 1;

    public List<short> shapesProgress { get; private set; } = [];

    /// <summary>By shape; none for shapes that have no single spots.</summary>
    public List<List<int>?> spotsProgress { get; } = [];

    public bool HasAnyProgress => shapesProgress.Count > 0 || spotsProgress.Count > 0;

    public void AddShape(int shapeID)
    {
        GrowTo(shapeID);
        shapesProgress.Add((short)shapeID);
        ClearSpotsForShape(shapeID);
    }

    public void AddSpot(int spotLocalID, int shapeID)
    {
        GrowTo(shapeID);
        (spotsProgress[shapeID] ??= []).Add(spotLocalID);
    }

    public void AddSpots(int[] spots, int shapeID)
    {
        foreach (var spot in spots) AddSpot(spot, shapeID);
    }

    public void ClearSpotsForShape(int shapeID)
    {
        if ((uint)shapeID < (uint)spotsProgress.Count) spotsProgress[shapeID] = null;
    }

    public List<int>? GetShapeColoredSpots(int shapeID) => (uint)shapeID < (uint)spotsProgress.Count ? spotsProgress[shapeID] : null;

    /// <summary>Leaves out what does not belong to a picture of these shapes, and what is told twice.</summary>
    /// <param name="spotsCounts">The number of spots of each shape.</param>
    public void RemoveForeign(IReadOnlyList<int> spotsCounts)
    {
        HashSet<short> known = [];
        shapesProgress.RemoveAll(shape => shape < 0 || shape >= spotsCounts.Count || !known.Add(shape));
        if (spotsProgress.Count > spotsCounts.Count) spotsProgress.RemoveRange(spotsCounts.Count, spotsProgress.Count - spotsCounts.Count);
        for (var shape = 0; shape < spotsProgress.Count; shape++)
        {
            if (known.Contains((short)shape)) spotsProgress[shape] = null;
            if (spotsProgress[shape] is not { } spots) continue;

            HashSet<int> ownSpots = [];
            spots.RemoveAll(spot => spot < 0 || spot >= spotsCounts[shape] || !ownSpots.Add(spot));
        }
    }

    public byte[] GetSerialzedShapesProgress() => CompresV2ShapesData(shapesProgress);

    public List<string> GetSerializedSpotsProgress()
    {
        List<string> lines = [];
        for (var shape = 0; shape < spotsProgress.Count; shape++)
            if (spotsProgress[shape] is { } spots) lines.Add(string.Create(CultureInfo.InvariantCulture, $"{shape}{SPOTS_SEPARATOR}{spots.ToString(SPOTS_SEPARATOR.ToString())}"));
        return lines;
    }

    /// <exception cref="InvalidDataException">The data are damaged. What could be read counts.</exception>
    public void DeserializeShapes(DataControlByVersion<byte[]> data)
    {
        var isWhole = true;
        shapesProgress = data.Version == LegacyVersion ? ConvertV1DataToCurrent(data.Data) : DecompressV2ShapesData(data.Data, out isWhole);
        if (!isWhole) throw new InvalidDataException("The list of shapes breaks off.");
    }

    /// <summary>A line without any number ends the reading.</summary>
    /// <exception cref="InvalidDataException">It was not an empty one. What could be read counts.</exception>
    public void DeserializeSpots(IEnumerable<string> lines)
    {
        foreach (var line in lines)
        {
            var numbers = line.Deprecated_Split<int>(SPOTS_SEPARATOR);
            if (line.Length == 0) return;
            if (numbers.Count == 0) throw new InvalidDataException("A line of spots holds no number.");
            // Shapes are numbered in 16 bits; a damaged line must not ask for a list without end.
            if (numbers[0] is < 0 or > short.MaxValue) continue;

            GrowTo(numbers[0]);
            spotsProgress[numbers[0]] = numbers[1..];
        }
    }

    public static byte[] CompresV2ShapesData(List<short> shapes)
    {
        // A stream that nothing is written to would not even write its head.
        if (shapes.Count == 0) return [0x78, 0xDA, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];

        using var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, new ZLibCompressionOptions { CompressionLevel = 9 })) zlib.Write(Encoding.UTF8.GetBytes(shapes.ToString(SHAPES_SEPARATOR.ToString())));
        return packed.ToArray();
    }

    /// <param name="isWhole">False when the end is missing, which the decompression itself passes over.</param>
    public static List<short> DecompressV2ShapesData(byte[] data, out bool isWhole)
    {
        using var text = new MemoryStream();
        using (var zlib = new ZLibStream(new MemoryStream(data), CompressionMode.Decompress)) zlib.CopyTo(text);
        var bytes = text.ToArray();
        // Earlier versions wrote an empty file for an empty list.
        isWhole = data.Length == 0 || data.Length > sizeof(uint) && BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(^sizeof(uint))) == GetChecksum(bytes);

        var parts = Encoding.UTF8.GetString(bytes).Split(SHAPES_SEPARATOR);
        if (bytes.Length == 0) return [];

        List<short> shapes = [];
        // Half a number is that of another shape.
        foreach (var part in isWhole ? parts : parts[..^1])
        {
            if (short.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var shape)) shapes.Add(shape);
            else OVL.Warning($"Cannot parse {part} to short");
        }

        return shapes;
    }

    /// <summary>The older form has one byte for each shape, 1 for a finished one.</summary>
    public static List<short> ConvertV1DataToCurrent(byte[] data)
    {
        List<short> shapes = [];
        for (var i = 0; i < data.Length && i <= short.MaxValue; i++)
            if (data[i] == 1) shapes.Add((short)i);
        return shapes;
    }

    /// <summary>Adler-32, with which a zlib stream ends.</summary>
    private static uint GetChecksum(byte[] bytes)
    {
        var (sum, sums) = (1u, 0u);
        foreach (var value in bytes)
        {
            sum = (sum + value) % 65521;
            sums = (sums + sum) % 65521;
        }

        return sums << 16 | sum;
    }

    private void GrowTo(int shapeID)
    {
        while (spotsProgress.Count <= shapeID) spotsProgress.Add(null);
    }
}

/// <summary>Data that are read by the rules of their version.</summary>
public sealed record DataControlByVersion<T>(T Data, int Version);
