using Orvane.Engine;

namespace Orvane.Services;

public interface IResourcesTextFileAccess
{
    string? Load();
    void TrySave(string text);
}

/// <summary>A text that travels with the application's resources. Only the editor may change it.</summary>
public sealed class ResourcesTextFileAccess(string relativeFilePath) : IResourcesTextFileAccess
{
    public string? Load() => Assets.Load<string>(Path.GetFileNameWithoutExtension(relativeFilePath));

    public void TrySave(string text)
    {
        if (Device.IsEditor) Files.Write(Path.Combine(PersistentData.AppData, "Resources", relativeFilePath), text);
        else OVL.Error("It's forbidden to save file to resources in environment different than editor!");
    }
}
