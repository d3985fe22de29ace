using Orvane.Engine;

namespace Orvane.Commons;

public static class CommonEditorPaths
{
    /// <summary>What several editors on one machine share.</summary>
    public static string GetEditorSharedDataDirectoryPath() =>
        Device.IsEditor ? PersistentData.SharedTools : throw new Exception("You should never use it outside editor");
}
