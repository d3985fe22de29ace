using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Where the stand-ins for developers keep what a backend would. The folders are made when they are missing.</summary>
public class StorageDirectoriesProvider
{
    public string ProvideBackendStorageDirectory() => Made(PersistentData.Folder, "BackendData");

    public string ProvideBackendCloudStorageDirectory() => Made(ProvideBackendStorageDirectory(), "OrvaneCloud");

    private static string Made(string parent, string name) => Directory.CreateDirectory(Path.Combine(parent, name)).FullName;
}
