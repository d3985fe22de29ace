/*
 * Turns text or bytes into Base64 of a random start block followed by AES-CBC data, and back. Both
 * directions get their AES object from Create, and nothing is kept between calls.
 */
using System.Security.Cryptography;
using System.Text;

namespace Orvane.Backend;

/// <summary>The enciphered forms in which the games and their backends talk: 16 random bytes, then AES-CBC.</summary>
internal static class Ciphers
{
    private const int BlockSize = 16;

    public static string Encipher(string text, string key, PaddingMode padding = PaddingMode.PKCS7) =>
        Encipher(Encoding.UTF8.GetBytes(text), key, padding);

    public static string Encipher(byte[] data, string key, PaddingMode padding = PaddingMode.PKCS7)
    {
        using var aes = Create(key);
        var start = RandomNumberGenerator.GetBytes(BlockSize);
        // The start block goes in front because Decipher needs it again. With PKCS7, 5 bytes of
        // text become 16 + 16 = 32 bytes, or 44 Base64 characters.
        return Convert.ToBase64String([.. start, .. aes.EncryptCbc(data, start, padding)]);
    }

    /// <exception cref="CryptographicException">Another key, or damaged data.</exception>
    /// <exception cref="FormatException">No Base64.</exception>
    public static string Decipher(string base64, string key)
    {
        var data = Convert.FromBase64String(base64);
        // PKCS7 adds at least one byte, so even an empty text fills one block after the start
        // block.
        if (data.Length < 2 * BlockSize) throw new CryptographicException("The data is too short.");

        using var aes = Create(key);
        return Encoding.UTF8.GetString(aes.DecryptCbc(data.AsSpan(BlockSize), data.AsSpan(0, BlockSize)));
    }

    private static Aes Create(string key)
    {
        var aes = Aes.Create();
        // The key's UTF-8 form must be 16, 24 or 32 bytes long; AES throws on other lengths.
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }
}
