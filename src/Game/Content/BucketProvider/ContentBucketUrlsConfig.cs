namespace Orvane.Content;

/// <summary>Base addresses of the content buckets, each ending in a slash.</summary>
public readonly record struct ContentBucketUrlsConfig(
    string MasterUrl,
    string PreReleaseUrl,
    string TestUrl,
    string ContentGenerationUrl) : IConfig;
