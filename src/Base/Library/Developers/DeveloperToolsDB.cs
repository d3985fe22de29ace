using Orvane.Engine;

namespace Orvane.Library;

/// <summary>What the developers' own machines provide. Nothing of it is needed to play.</summary>
public class DeveloperToolsDB : DataAsset
{
    /// <summary>Where test files are fetched from; {0} stands for the path of the file.</summary>
    [Field] public string DebugBucketUrl { get; private set; } = "";

    [Field] public RemoteConsoleSettings RemoteConsole { get; private set; } = new();
}
