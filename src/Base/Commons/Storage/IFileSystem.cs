namespace Orvane.Commons;

/// <summary>The file operations of the disk cache, so that they can be replaced as a whole.</summary>
public interface IFileSystem
{
    string[] GetFiles(string dir, string pattern);

    /// <summary>Whether the folder exists.</summary>
    bool Exists(string dir);

    void CreateDirectory(string dir);
    void DeleteFile(string path);
    byte[] ReadAllBytes(string path);
    void WriteAllBytes(string path, byte[] bytes);
}
