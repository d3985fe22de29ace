using System.Security.Cryptography;
using System.Text;

namespace Orvane.Commons;

/// <summary>
/// AES in CBC mode, with a fresh vector in front of the cipher text. Texts are padded by PKCS#7 and written as
/// Base64, bytes are padded with zeros. Files and peers hold both forms. Keys of 16, 24 or 32 bytes choose the strength.
/// </summary>
public static class AesCbcEncryption
{
    private const int VectorLength = 16;

    private readonly record struct DecryptionData(byte[] Key, byte[] IV, byte[] Cipher)
    {
        public DecryptionData(byte[] data, byte[] key) : this(key, data[..VectorLength], data[VectorLength..])
        {
        }
    }

    public static string Encrypt_IV_CT_B64(string data, byte[] key) =>
        Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(data), key, PaddingMode.PKCS7));

    public static string Decrypt_IV_CT_B64(string data, byte[] key)
    {
        var plain = Decrypt(Convert.FromBase64String(data), key, PaddingMode.PKCS7);
        return Encoding.UTF8.GetString(plain.AsSpan(plain.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0));
    }

    public static byte[] Encrypt_IV_CT_Bytes(byte[] data, byte[] key) => Encrypt(data, key, PaddingMode.Zeros);

    /// <summary>The plain bytes with the zeros that padded their last block: nothing tells how many were added.</summary>
    public static byte[] Decrypt_IV_CT_ToBytes(byte[] data, byte[] key) => Decrypt(data, key, PaddingMode.Zeros);

    private static byte[] Encrypt(byte[] data, byte[] key, PaddingMode padding)
    {
        var vector = RandomNumberGenerator.GetBytes(VectorLength);
        ExceptionCheck(data, key, vector);
        using var aes = Aes.Create();
        aes.Key = key;
        return [.. vector, .. aes.EncryptCbc(data, vector, padding)];
    }

    private static byte[] Decrypt(byte[] data, byte[] key, PaddingMode padding)
    {
        if (data.Length < VectorLength)
            throw new ArgumentException($"{data.Length} bytes are too few: the first {VectorLength} are the vector.");

        var (_, vector, cipher) = new DecryptionData(data, key);
        ExceptionCheck(cipher, key, vector);
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.DecryptCbc(cipher, vector, padding);
    }

    private static void ExceptionCheck(byte[]? data, byte[]? key, byte[]? vector)
    {
        if (data is not { Length: > 0 }) throw new ArgumentNullException("Data");
        if (key is not { Length: > 0 }) throw new ArgumentNullException("Key");
        if (vector is not { Length: > 0 }) throw new ArgumentNullException("IV");
    }
}
