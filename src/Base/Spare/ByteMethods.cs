using System.Runtime.InteropServices;
using System.Text.Json;

namespace Orvane.Commons;

public static class ByteMethods
{
    private static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    /// <summary>The text's UTF-16 units, low byte first.</summary>
    public static byte[] GetBytes(string str) => MemoryMarshal.AsBytes(str.AsSpan()).ToArray();

    /// <summary>The bytes of a Base64 text.</summary>
    public static byte[] StringToBytes(string str) => Convert.FromBase64String(str);

    public static byte[] SerializeToBytes<T>(T toSerialize) => JsonSerializer.SerializeToUtf8Bytes(toSerialize, WithFields);

    public static T? DeserializeFromBytes<T>(Stream stream) => JsonSerializer.Deserialize<T>(stream, WithFields);
}
