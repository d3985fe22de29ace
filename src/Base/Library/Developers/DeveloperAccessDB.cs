using Orvane.Engine;

namespace Orvane.Library;

/// <summary>What lets a developer in. It is a setting of the deployment.</summary>
public sealed class DeveloperAccessDB : DataAsset
{
    [Field] public string ConsolePin { get; private set; } = "";

    /// <summary>The backend's key for developers, for a start with --developer and without a launch message.</summary>
    [Field] public string ApiKey { get; private set; } = "";

    public static DeveloperAccessDB? Load() => Assets.Load<DeveloperAccessDB>("DBs/DeveloperAccessDB");
}
