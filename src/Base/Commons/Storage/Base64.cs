using System.Text;

namespace Orvane.Commons;

/// <summary>Standard Base64 of UTF-8 texts and of bytes.</summary>
public static class Base64
{
    public static string Encode(string text) => Encode(Encoding.UTF8.GetBytes(text));

    public static string Encode(byte[] bytes) => Convert.ToBase64String(bytes);

    public static string Decode(string text) => Encoding.UTF8.GetString(DecodeToBytes(text));

    public static byte[] DecodeToBytes(string text) => Convert.FromBase64String(text);
}
