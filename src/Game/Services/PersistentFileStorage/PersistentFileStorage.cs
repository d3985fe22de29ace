using System.Security.Cryptography;
using System.Text;

namespace Orvane.Services;

/// <summary>Enciphered texts of features that are no part of the player's record.</summary>
public interface IPersistentFileStorage
{
    /// <inheritdoc cref="EncodedTextFileAccess"/>
    ITextFileAccess GetFile(string fileName, bool waitsForDisk = true);

    /// <inheritdoc cref="EncodedTextFileAccess"/>
    ITextFileAccess GetFile(string directory, string fileName, bool waitsForDisk = true);
}

/// <inheritdoc cref="IPersistentFileStorage"/>
public class PersistentFileStorage(string encryptionKey) : OrvaneObject, IPersistentFileStorage
{
    private const string Folder = "PersistentStorage";
    private const string Extension = ".dat";

    private readonly byte[] key = MD5.HashData(Encoding.UTF8.GetBytes(encryptionKey));

    public ITextFileAccess GetFile(string fileName, bool waitsForDisk = true) => GetFile(Folder, fileName, waitsForDisk);

    public ITextFileAccess GetFile(string directory, string fileName, bool waitsForDisk = true) =>
        new EncodedTextFileAccess(Path.Combine(directory, fileName + Extension), key, waitsForDisk);
}

[AutoRegister]
public class PersistentFileStorageService : OrvaneService<PersistentFileStorage>
{
    public override Type[] Interfaces { get; } = [typeof(IPersistentFileStorage)];

    protected override void OnStart() => Service = new PersistentFileStorage(GetConfig<PersistenceConfig>().PersistenceEncryptionKey);
}
