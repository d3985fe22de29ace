using Orvane.Engine;

namespace Orvane.Library;

/// <summary>Each answer is "unknown" when the build did not tell.</summary>
public interface IApplicationBuildInfo
{
    string GetBuildId();
    string GetCommitGuid();
    string GetBranchName();
}

[AutoRegister]
public class ApplicationBuildInfoService : OrvaneObject, IApplicationBuildInfo
{
    private const string UNKNOWN = "unknown";

    private BuildInfoAsset? _cachedAsset;

    private BuildInfoAsset? Asset => _cachedAsset ??= Assets.Load<BuildInfoAsset>("BuildInfoAsset");

    public string GetBuildId() => Known(Asset?.BuildId);

    public string GetCommitGuid() => Known(Asset?.CommitGuid);

    public string GetBranchName() => Known(Asset?.BranchName);

    private static string Known(string? value) => string.IsNullOrEmpty(value) ? UNKNOWN : value;
}
