namespace Orvane.Commons;

/// <summary>Facts about an Apple system, all of them unknown on others.</summary>
public class IOSVersionProvider
{
    public const string FALLBACK_IOS_VERSION = "10.0";

    public ReleasedVersionComparator? VersionComparator => null;
    public bool IsIOS13orHigher => false;
    public bool IsSystemVersionSupportingAtt => false;
}
