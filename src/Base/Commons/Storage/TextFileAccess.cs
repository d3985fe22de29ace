using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>A plain text file. Its folder must exist.</summary>
public class TextFileAccess(string relativeFilePath) : ITextFileAccess
{
    private readonly string _relativeFilePath = relativeFilePath;

    private string FilePath => Path.Combine(PersistentData.Folder, _relativeFilePath);

    public void Save(string text)
    {
        if (!Directory.Exists(Path.GetDirectoryName(FilePath)))
            throw new DirectoryNotFoundException($"The folder of '{FilePath}' does not exist.");

        Files.Write(FilePath, text);
    }

    public string? Load() => Exists() ? File.ReadAllText(FilePath) : null;

    public bool Exists() => File.Exists(FilePath);

    public void Delete() => FileMethods.Delete(FilePath);
}
