using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>The cipher key of what the user signs in with.</summary>
public class UserCredentialsConfig : DataAsset
{
    [Field] public string encryptionKey = "";
}
