using Orvane.Configuration;

namespace Orvane.Content;

/// <inheritdoc cref="IContentBucketProvider"/>
public class ContentBucketProvider(ContentBucketUrlsConfig urls, ContentBucketConfig choice) : OrvaneObject, IContentBucketProvider
{
    private const int BUCKET_VERSION = 1;

    public string GetRemoteBucketURL() =>
        GetRemoteBucketURLForType(Enum.Parse<ContentBucketUrlType>(choice.IsForcingContentBucket ? choice.ForcedContentBucketType : choice.ContentBucketType));

    public string GetRemoteBucketURLForType(ContentBucketUrlType type) => $"{GetBaseUrl(type)}V{BUCKET_VERSION}/";

    private string GetBaseUrl(ContentBucketUrlType type)
    {
        switch (type)
        {
            case ContentBucketUrlType.Production or ContentBucketUrlType.Master: return urls.MasterUrl;
            case ContentBucketUrlType.PreRelease: return urls.PreReleaseUrl;
            case ContentBucketUrlType.Test: return urls.TestUrl;
            case ContentBucketUrlType.ContentGeneration: return urls.ContentGenerationUrl;
            default:
                OVL.Error("Invalid bucket url Type");
                return urls.MasterUrl;
        }
    }
}

public class ContentBucketProviderService : OrvaneService<ContentBucketProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IContentBucketProvider)];

    protected override void OnStart() => Service = new ContentBucketProvider(GetConfig<ContentBucketUrlsConfig>(), GetConfig<ContentBucketConfig>());
}
