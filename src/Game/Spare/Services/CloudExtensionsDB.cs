using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The cloud store's address and tokens as a data asset. The clients take theirs from <see cref="CloudConfig"/>.</summary>
public class CloudExtensionsDB : DataAsset
{
    [Field] private string defaultBaseEndpoint = "";
    [Field] private string defaultAuthorizationToken = "";
    [Field] private string defaultAuthorizationTokenLegacy = "";

    public string DefaultBaseEndpoint => defaultBaseEndpoint;
    public string DefaultAuthorizationToken => defaultAuthorizationToken;
    public string DefaultAuthorizationTokenLegacy => defaultAuthorizationTokenLegacy;
}
