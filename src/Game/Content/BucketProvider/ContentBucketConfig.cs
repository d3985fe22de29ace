namespace Orvane.Content;

/// <param name="ForcedContentBucketType">Chosen by a developer; "Production" when nobody did.</param>
/// <param name="ContentBucketType">Chosen by the build.</param>
public readonly record struct ContentBucketConfig(
    string ForcedContentBucketType,
    bool IsForcingContentBucket,
    string ContentBucketType) : IConfig;
