using Orvane.Configuration;

namespace Orvane.Content;

/// <param name="ForcedContentBucketType">Chosen by a developer; "Production" when nobody did.</param>
/// <param name="ContentBucketType">Chosen by the build.</param>
public readonly record struct ContentBucketConfig(
    string ForcedContentBucketType,
    bool IsForcingContentBucket,
    string ContentBucketType) : IConfig;

public sealed class ContentBucketTypeProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string PRODUCTION = "Production";
    private const string CONTENT_BUCKET_KEY = "contentBucketType";

    private string? forcedType;
    private string buildType = PRODUCTION;

    public override void CreateConfig()
    {
        forcedType = DeveloperValues.GetString(CONTENT_BUCKET_KEY);
        if (forcedType is not null && !Enum.GetNames<ContentBucketUrlType>().Contains(forcedType))
        {
            OVL.Error($"There is no content bucket '{forcedType}'. There are: {string.Join(", ", Enum.GetNames<ContentBucketUrlType>())}.");
            forcedType = null;
        }

        OVL.Debug($"Is Forcing Content Bucket: {forcedType is not null}");
        OVL.Debug(forcedType is null
            ? $"Fallback Forced Content Bucket Type: {PRODUCTION}"
            : $"Forced Content Bucket Type: {forcedType}");
        buildType = DevelopersSettings.ContentBucketUrlType;
    }

    public override IConfig GetConfig() => new ContentBucketConfig(forcedType ?? PRODUCTION, forcedType is not null, buildType);

    public override bool CheckConfigResolveAsExpected() => forcedType is not null;
}
