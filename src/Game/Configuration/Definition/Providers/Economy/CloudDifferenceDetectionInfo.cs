/*
 * Reads the limits for comparing cloud data from one remote JSON value and remembers whether
 * built-in values had to stand in. CreateConfig must run first, since GetConfig and the check only
 * report what it stored.
 */
using Orvane.Framework;
using Orvane.Engine.Json;

namespace Orvane.Configuration.Providers;

public sealed class CloudDifferenceDetectionInfo(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string CONFIG_KEY = "CloudDifferenceDetection";
    private const string ENABLE_SIMILARITY_KEY = "ShouldEnableSimilarityCheck";
    private const string TRANSACTION_LIMIT_KEY = "TransactionAmountLimit";
    private const string LEVEL_DIFFERENCE_KEY = "SimilarityLevelDifferenceThreshold";
    private const string ART_LIMIT_KEY = "ArtCountLimit";
    private const string COLLECTION_LIMIT_KEY = "CollectionCountLimit";

    private const int DefaultLevelDifference = 2;

    private GenericConfigurationResult<DifferenceDetectionConfig> config;

    public override void CreateConfig()
    {
        try
        {
            var json = RemoteValues.GetJson(CONFIG_KEY);
            // A missing entry takes its own default and does not count as a fallback; without its
            // entry the similarity check is on.
            config = new(
                new DifferenceDetectionConfig(
                    !json.Has(ENABLE_SIMILARITY_KEY) || json[ENABLE_SIMILARITY_KEY].AsBool,
                    Read(json, TRANSACTION_LIMIT_KEY, int.MaxValue),
                    Read(json, LEVEL_DIFFERENCE_KEY, DefaultLevelDifference),
                    Read(json, ART_LIMIT_KEY, int.MaxValue),
                    Read(json, COLLECTION_LIMIT_KEY, int.MaxValue)),
                false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            // Same values as for a JSON without entries, but marked as a fallback, so the resolver
            // does not report success to its listener.
            config = new(new DifferenceDetectionConfig(true, int.MaxValue, DefaultLevelDifference, int.MaxValue, int.MaxValue), true);
        }
    }

    public override IConfig GetConfig() => config.Value;

    public override bool CheckConfigResolveAsExpected() => !config.IsFallbackValue;

    private static int Read(JsonNode json, string key, int otherwise)
    {
        // int.MaxValue as the default means in effect no limit.
        if (!json.Has(key)) return otherwise;

        // The text "max" in any casing gives int.MaxValue, so "MAX" becomes 2147483647 while 50
        // stays 50.
        return json[key].Value.Equals("max", StringComparison.OrdinalIgnoreCase) ? int.MaxValue : json[key].AsInt;
    }
}
