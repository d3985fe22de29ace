namespace Orvane.Commons;

public static class BinaryReaderExtensions
{
    /// <summary>All that is left. The usual buffer is just too small for the large object heap.</summary>
    public static byte[] ReadAllBytes(this BinaryReader reader, int bufferSize = 84999)
    {
        var buffer = new byte[bufferSize];
        using var bytes = new MemoryStream();
        for (var count = reader.Read(buffer, 0, buffer.Length); count > 0; count = reader.Read(buffer, 0, buffer.Length))
            bytes.Write(buffer, 0, count);
        return bytes.ToArray();
    }
}
