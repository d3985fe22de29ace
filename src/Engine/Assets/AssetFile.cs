using System.Text;

namespace Orvane.Engine;

/// <summary>A file that an asset is read from.</summary>
/// <param name="Name">The path by which the code loads it, without extension.</param>
public readonly record struct AssetFile(string Name, string FullPath)
{
    public byte[] ReadBytes()
    {
        try
        {
            return File.ReadAllBytes(FullPath);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new AssetException($"{ShownPath}: the file cannot be read: {exception.Message}", exception);
        }
    }

    public string ReadText()
    {
        var bytes = ReadBytes().AsSpan();
        return Encoding.UTF8.GetString(bytes.StartsWith("\uFEFF"u8) ? bytes[3..] : bytes);
    }

    /// <summary>The path from the assets folder on, for messages.</summary>
    public string ShownPath => Path.GetRelativePath(PersistentData.AppData, FullPath).Replace('\\', '/');
}
