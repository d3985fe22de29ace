using System.Diagnostics;
using Orvane.Engine;

namespace Orvane.Commons;

public static class FileMethods
{
    public static void Copy(string sourceDirPath, string destDirPath, string fileName, bool overwrite) =>
        Copy(Path.Combine(sourceDirPath, fileName), Path.Combine(destDirPath, fileName), overwrite);

    public static void Copy(string sourceFilePath, string destFilePath, bool overwrite = false) =>
        File.Copy(sourceFilePath, destFilePath, overwrite);

    public static void Move(string sourceDirPath, string destDirPath, string fileName, bool overwrite) =>
        Move(Path.Combine(sourceDirPath, fileName), Path.Combine(destDirPath, fileName), overwrite);

    public static void Move(string sourceFilePath, string destFilePath, bool overwrite = false) =>
        File.Move(sourceFilePath, destFilePath, overwrite);

    public static void Delete(string sourceDirPath, string fileName) => Delete(Path.Combine(sourceDirPath, fileName));

    /// <summary>A missing file is no error, nor is a missing folder.</summary>
    public static void Delete(string sourceFilePath)
    {
        if (File.Exists(sourceFilePath)) File.Delete(sourceFilePath);
    }

    public static float GetFileSizeInByte(string filePath) => new FileInfo(filePath).Length;

    public static float GetFileSizeInKB(string filePath) => GetFileSizeInByte(filePath) / 1024;

    public static float GetFileSizeInMB(string filePath) => GetFileSizeInKB(filePath) / 1024;

    public static void Write(string path, string data) => Files.Write(path, data);

    public static bool Exists(string path) => File.Exists(path);

    public static void OpenFile_EditorOnly(string path)
    {
        if (File.Exists(path)) Open(path);
    }

    public static void OpenDirectory_EditorOnly(string path)
    {
        if (Directory.Exists(path)) Open(path);
    }

    private static void Open(string path) => Process.Start(new ProcessStartInfo(path) { UseShellExecute = true })?.Dispose();
}
