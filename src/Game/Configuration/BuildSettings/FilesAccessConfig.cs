using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>The cipher key of files.</summary>
public class FilesAccessConfig : DataAsset
{
    [Field] public string aesKey = "";
}
