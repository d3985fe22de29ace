using Orvane.Engine;

namespace Orvane.Library;

/// <summary>Which build this is. The file is written with each build.</summary>
public class BuildInfoAsset : DataAsset
{
    [Field] public string BuildId { get; private set; } = "";
    [Field] public string CommitGuid { get; private set; } = "";
    [Field] public string BranchName { get; private set; } = "";
}
