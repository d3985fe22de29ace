using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>How the stores name the jigsaw game of the family.</summary>
public class JigsawIDsDB : DataAsset
{
    [Field] public string androidApplicationIdentifier = "";
    [Field] public string iOSAppleIdentifier = "";
}
