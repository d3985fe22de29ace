using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>A zipped and encrypted text file.</summary>
/// <param name="waitsForDisk">False for what a frame must not wait for: the disk has it a moment later.</param>
public class EncodedTextFileAccess(string relativeFilePath, byte[] encryptionKey, bool waitsForDisk = true) : ITextFileAccess
{
    private readonly string _relativeFilePath = relativeFilePath;
    private readonly byte[] _encryptionKey = encryptionKey;

    private string FilePath => Path.Combine(PersistentData.Folder, _relativeFilePath);

    public void Save(string text)
    {
        Files.Write(FilePath, AesCbcEncryption.Encrypt_IV_CT_Bytes(Zip.Archive(text), _encryptionKey), waitsForDisk: waitsForDisk);
        if (!waitsForDisk) Files.FlushBeside(FilePath);
    }

    /// <summary>The text, or null when the file is missing, damaged or written with another key.</summary>
    public string? Load()
    {
        if (!Exists()) return null;

        try
        {
            return Zip.UnArchive(AesCbcEncryption.Decrypt_IV_CT_ToBytes(Files.Read(FilePath), _encryptionKey));
        }
        catch (Exception)
        {
            KeepAside();
            return null;
        }
    }

    public bool Exists() => File.Exists(FilePath);

    public void Delete() => FileMethods.Delete(FilePath);

    // The caller goes on as if there were no file and will write a new one over it.
    private void KeepAside()
    {
        try
        {
            File.Copy(FilePath, FilePath + ".damaged", overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
