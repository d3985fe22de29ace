using System.Security.Cryptography;
using System.Text;

namespace Orvane.Services;

/// <summary>Enciphered texts of features that are no part of the player's record.</summary>
public interface IPersistentFileStorage
{
    ITextFileAccess GetFile(string fileName);
    ITextFileAccess GetFile(string directory, string fileName);
}

/// <inheritdoc cref="IPersistentFileStorage"/>
public class PersistentFileStorage(string encryptionKey) : OrvaneObject, IPersistentFileStorage
{
    private const string Folder = "PersistentStorage";
    private const string Extension = ".dat";

    private readonly byte[] key = MD5.HashData(Encoding.UTF8.GetBytes(encryptionKey));

    public ITextFileAccess GetFile(string fileName) => GetFile(Folder, fileName);

    public ITextFileAccess GetFile(string directory, string fileName) =>
        new EncodedTextFileAccess(Path.Combine(directory, fileName + Extension), key);
}

[AutoRegister]
public class PersistentFileStorageService : OrvaneService<PersistentFileStorage>
{
    public override Type[] Interfaces { get; } = [typeof(IPersistentFileStorage)];

    protected override void OnStart() => Service = new PersistentFileStorage(GetConfig<PersistenceConfig>().PersistenceEncryptionKey);
}
