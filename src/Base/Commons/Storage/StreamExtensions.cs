using System.Diagnostics.CodeAnalysis;

namespace Orvane.Commons;

public static class StreamExtensions
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this Stream? stream) =>
        stream is null || (stream.CanSeek && stream.Length == 0);

    /// <summary>All that is left in the stream, which is closed afterwards.</summary>
    public static byte[] ToBytes(this Stream? stream)
    {
        ArgumentNullException.ThrowIfNull(stream);
        using var reader = new BinaryReader(stream);
        return reader.ReadAllBytes();
    }
}
