namespace Orvane.Configuration;

/// <param name="Environment">The bucket as the backend calls it: "prod", "staging" or "test".</param>
/// <param name="AesConfigKey">Enciphers the cached remote values.</param>
public readonly record struct OrvaneRvBucketInfo(string Token, string Environment, bool IsDownloadEnabled, string AesConfigKey);

/// <summary>Chooses the set of remote values: the developer's choice for this run, else the build's.</summary>
public sealed class OrvaneRvBucketProvider(
    IDeveloperValuesProvider developerValues,
    IEnvironmentProvider environment,
    IDevelopersSettings developersSettings)
{
    public OrvaneRvBucketInfo GetOrvaneRvBucket()
    {
        var type = Enum.TryParse<OrvaneRVBucketType>(developerValues.GetString("orvaneRvBucket"), out var developerType)
            ? developerType
            : developersSettings.OrvaneRVBucketType;
        OVL.Debug($"Selected Orvane RV Bucket: {type}");

        var (tokenKey, name) = type switch
        {
            OrvaneRVBucketType.Staging => ("RV_V2_STAGING_TOKEN", "staging"),
            OrvaneRVBucketType.Test => ("RV_V2_TEST_TOKEN", "test"),
            _ => ("RV_V2_PRODUCTION_TOKEN", "prod"),
        };
        return new OrvaneRvBucketInfo(
            environment.GetValue(tokenKey),
            name,
            developersSettings.IsDownloadingEnabled,
            environment.GetValue("RV_V2_CONFIG_ENCRYPT_KEY"));
    }
}
