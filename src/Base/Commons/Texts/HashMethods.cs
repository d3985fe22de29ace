using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Orvane.Commons;

/// <summary>Digests of texts as upper-case hexadecimal digits.</summary>
public static class HashMethods
{
    [return: NotNullIfNotNull(nameof(toHash))]
    public static string? SHA1(string? toHash) => Hash(toHash, System.Security.Cryptography.SHA1.HashData);

    [return: NotNullIfNotNull(nameof(toHash))]
    public static string? SHA256(string? toHash) => Hash(toHash, System.Security.Cryptography.SHA256.HashData);

    [return: NotNullIfNotNull(nameof(toHash))]
    public static string? MD5(string? toHash) => Hash(toHash, System.Security.Cryptography.MD5.HashData);

    public static int GetCombinedHashCode(params ReadOnlySpan<object?> items)
    {
        var hash = 17;
        foreach (var item in items)
            if (item is not null)
                hash = unchecked(hash * 29 + item.GetHashCode());
        return hash;
    }

    private static string? Hash(string? text, Func<byte[], byte[]> digest) =>
        string.IsNullOrEmpty(text) ? text : Convert.ToHexString(digest(Encoding.ASCII.GetBytes(text)));
}
