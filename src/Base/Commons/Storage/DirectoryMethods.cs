using Orvane.Engine;

namespace Orvane.Commons;

public static class DirectoryMethods
{
    public static string CombineUrl(string path, string pathToCombine) => $"{path.Trim().TrimEnd('/')}/{pathToCombine}";

    public static string CombinePaths(params string[] paths) => Path.Combine(paths);

    /// <summary>The text before the last "/".</summary>
    public static string GetDirectoryPath(string filePath)
    {
        var end = filePath.LastIndexOf('/');
        return end >= 0 ? filePath[..end] : throw new ArgumentException($"'{filePath}' names no folder.", nameof(filePath));
    }

    /// <summary>The text before the last ".", also when that one stands in the name of a folder.</summary>
    public static string GetPathWithoutExtension(string filePath)
    {
        var end = filePath.LastIndexOf('.');
        return end >= 0 ? filePath[..end] : filePath;
    }

    /// <summary>The last part of a path; without extension, what stands before its first ".".</summary>
    public static string GetFileNameFromPath(string fullPath, bool withExtension = true)
    {
        var name = fullPath[(fullPath.LastIndexOfAny(['/', '\\']) + 1)..];
        var end = withExtension ? -1 : name.IndexOf('.');
        return end >= 0 ? name[..end] : name;
    }

    /// <summary>Deletes a folder with everything in it. Of a linked folder only the link goes, not what it points to.</summary>
    public static void DeleteDirectory(string path)
    {
        if (new DirectoryInfo(path).LinkTarget is null)
        {
            // Read-only files would refuse to go.
            foreach (var file in Directory.EnumerateFiles(path, "*", Files.AllButLinks)) File.SetAttributes(file, FileAttributes.Normal);
        }

        Files.DeleteFolder(path);
    }
}
