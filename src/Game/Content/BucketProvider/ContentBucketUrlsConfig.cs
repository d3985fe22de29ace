using Orvane.Configuration;

namespace Orvane.Content;

/// <summary>Base addresses of the content buckets, each ending in a slash.</summary>
public readonly record struct ContentBucketUrlsConfig(
    string MasterUrl,
    string PreReleaseUrl,
    string TestUrl,
    string ContentGenerationUrl) : IConfig;

public sealed class ContentBucketUrlsConfigProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<ContentBucketUrlsConfig>(providers)
{
    private const string ENV_KEY_MASTER = "CDN_REMOTE_BUCKETS";
    private const string ENV_KEY_PRE_RELEASE = "CDN_REMOTE_BUCKETS_PRE_RELEASE";
    private const string ENV_KEY_TEST = "CDN_REMOTE_BUCKETS_TEST";
    private const string ENV_KEY_CONTENT_GEN = "CDN_REMOTE_BUCKETS_CONTENT_GEN";

    protected override ContentBucketUrlsConfig Create() => new(
        Environment.GetHost(ENV_KEY_MASTER),
        Environment.GetHost(ENV_KEY_PRE_RELEASE),
        Environment.GetHost(ENV_KEY_TEST),
        Environment.GetHost(ENV_KEY_CONTENT_GEN));
}
