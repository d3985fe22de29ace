using System.Security.Cryptography;
using System.Text;
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>The key of colour-by-number packages, made at the first start.</summary>
public sealed class PackageCipherKey : DataAsset
{
    /// <summary>32 characters: 8 for the key, 8 for the vector of packages, 16 for that of older texts.</summary>
    [Field] public string key = "";
}

/// <summary>
/// The older cipher of packages and of some kept texts. It hides pictures from curious eyes and is no safe place for
/// secrets; its form is given by the files that exist.
/// </summary>
public sealed class SimpleAes
{
    private const string NEW_ENCRYPTION_PREFIX = "ORVANE";
    private const int USA_KEY_LENGTH = 5;

    private readonly byte[] _key;
    private readonly byte[] _vector;
    private readonly byte[] _shortVector;

    public SimpleAes()
    {
        var material = Encoding.ASCII.GetBytes(Assets.Load<PackageCipherKey>("DBs/PackageCipherKey")?.key ?? "");
        if (material.Length < 32) throw new InvalidOperationException("The key of picture packages is missing: it is made at the first start of the game.");

        (_key, _shortVector, _vector) = (material[..8], material[8..16], material[16..32]);
    }

    private ReadOnlySpan<byte> ShortKey => _key.AsSpan(0, USA_KEY_LENGTH);

    /// <summary>None when it fails.</summary>
    public byte[]? Encrypt(byte[] data)
    {
        try
        {
            return Rc2.Encrypt(data, ShortKey, _shortVector);
        }
        catch (Exception exception) when (exception is CryptographicException or ArgumentException)
        {
            OVL.Warning($"A text could not be enciphered: {exception.Message}");
            return null;
        }
    }

    public string Encrypt(string text) => NEW_ENCRYPTION_PREFIX + Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(text)) ?? []);

    /// <exception cref="CryptographicException">The data are damaged, or belong to another key.</exception>
    public byte[] DecryptRc2(byte[] data) => Rc2.Decrypt(data, ShortKey, _shortVector);

    /// <summary>None when the text cannot be read.</summary>
    public string? Decrypt(string text)
    {
        if (text.StartsWith(NEW_ENCRYPTION_PREFIX, StringComparison.Ordinal)) return TryRead(() => DecryptRc2(Convert.FromBase64String(text[NEW_ENCRYPTION_PREFIX.Length..])));

        return TryRead(() => DecryptAes(Convert.FromBase64String(text))) ?? TryRead(() => DecryptRc2(Convert.FromBase64String(text)));
    }

    // AES takes no key of 8 bytes and refuses. Filled up to 16 it would now and then take an RC2 text for one of its own.
    private byte[] DecryptAes(byte[] data)
    {
        using var aes = Aes.Create();
        aes.Key = _key;
        return aes.DecryptCbc(data, _vector);
    }

    private static string? TryRead(Func<byte[]> decrypt)
    {
        try
        {
            return Encoding.UTF8.GetString(decrypt());
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException)
        {
            OVL.Warning($"A text could not be deciphered: {exception.Message}");
            return null;
        }
    }
}
