using System.Text;
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>The key of the packages of grid paintings and jigsaws, made with this build.</summary>
public sealed class ContentSecretKeys : DataAsset
{
    /// <summary>16, 24 or 32 characters.</summary>
    [Field] private string key = "";

    public static ContentSecretKeys Load() => Assets.Need<ContentSecretKeys>(nameof(ContentSecretKeys));

    public byte[] EpjdDecryptionKey => Encoding.ASCII.GetBytes(key);
}

/// <summary>Takes from a package what its gameplay needs.</summary>
public abstract class ZipFileParser<T>
{
    /// <param name="archive">Can be read and sought; a few zeros may follow the archive.</param>
    public abstract T Extract(Stream archive);
}

/// <summary>Reads a package. One that has not the enciphered extension is a plain archive, for those who make content.</summary>
public class ContentDataDecrypt<T>
{
    private readonly string filePath;
    private readonly byte[] decryptionKey;
    private readonly ZipFileParser<T> zipParser;

    /// <exception cref="FileNotFoundException">There is no such package.</exception>
    public ContentDataDecrypt(string filePath, byte[] decryptionKey, ZipFileParser<T> zipParser)
    {
        if (!File.Exists(filePath)) throw new FileNotFoundException($"There is no package at '{filePath}'.", filePath);

        (this.filePath, this.decryptionKey, this.zipParser) = (filePath, decryptionKey, zipParser);
    }

    /// <param name="encryptedExtension">With its point.</param>
    public T GetContentData(string encryptedExtension)
    {
        using Stream input = Path.GetExtension(filePath) == encryptedExtension
            ? new MemoryStream(AesCbcEncryption.Decrypt_IV_CT_ToBytes(File.ReadAllBytes(filePath), decryptionKey))
            : File.OpenRead(filePath);
        return zipParser.Extract(input);
    }
}
