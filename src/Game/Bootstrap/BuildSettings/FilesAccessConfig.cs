using Orvane.Engine;

namespace Orvane.Bootstrap.BuildSettings;

/// <summary>The cipher key of files.</summary>
public class FilesAccessConfig : DataAsset
{
    [Field] public string aesKey = "";
}
