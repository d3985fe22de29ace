using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>
/// Wipes the persistent data folder, and the device's preferences when asked. Only folders and files at its top
/// level can be kept: an entry that names something deeper protects nothing.
/// </summary>
public class PersistentDataCleaner(bool deleteDevicePrefs)
{
    private readonly bool _deleteDevicePrefs = deleteDevicePrefs;
    private readonly List<string> _foldersToSkip = [];
    private readonly List<string> _filesToSkip = [];

    public void AddFolderToSkip(string relativeFolderPath) => _foldersToSkip.Add(FullPath(relativeFolderPath));

    public void AddFileToSkip(string relativeFilePath) => _filesToSkip.Add(FullPath(relativeFilePath));

    public void Clear()
    {
        if (_deleteDevicePrefs) Preferences.RemoveAll();
        DeleteAll(Directory.GetDirectories(PersistentData.Folder), _foldersToSkip, DirectoryMethods.DeleteDirectory);
        DeleteAll(Directory.GetFiles(PersistentData.Folder), _filesToSkip, File.Delete);
    }

    private static string FullPath(string relativePath) => Path.Combine(PersistentData.Folder, relativePath);

    private static void DeleteAll(string[] paths, List<string> toSkip, Action<string> delete)
    {
        foreach (var path in paths.Except(toSkip))
        {
            try
            {
                delete(path);
            }
            catch (Exception error)
            {
                OVL.Error(error);
            }
        }
    }
}
