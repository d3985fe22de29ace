using System.Globalization;
using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>How much a local and a cloud save may differ before the player is asked.</summary>
public readonly record struct DifferenceDetectionConfig(
    bool ShouldEnableSimilarityCheck,
    int TransactionAmountLimit,
    int LevelDifferenceThreshold,
    int ArtCountLimit,
    int CollectionCountLimit) : IConfig;

public sealed class CloudDifferenceDetectionInfo(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string CONFIG_KEY = "CloudDifferenceDetection";
    private const string ENABLE_SIMILARITY_KEY = "ShouldEnableSimilarityCheck";
    private const string TRANSACTION_LIMIT_KEY = "TransactionAmountLimit";
    private const string LEVEL_DIFFERENCE_KEY = "SimilarityLevelDifferenceThreshold";
    private const string ART_LIMIT_KEY = "ArtCountLimit";
    private const string COLLECTION_LIMIT_KEY = "CollectionCountLimit";

    private DifferenceDetectionConfig config = new(
        ShouldEnableSimilarityCheck: true, int.MaxValue, LevelDifferenceThreshold: 2, int.MaxValue, int.MaxValue);

    private bool isFallback;

    public override void CreateConfig()
    {
        try
        {
            // One by one: what was read before a damaged value counts.
            var json = RemoteValues.GetJson(CONFIG_KEY);
            if (json.Has(ENABLE_SIMILARITY_KEY)) config = config with { ShouldEnableSimilarityCheck = json[ENABLE_SIMILARITY_KEY].AsBool };
            config = config with { TransactionAmountLimit = Read(json, TRANSACTION_LIMIT_KEY, config.TransactionAmountLimit) };
            config = config with { LevelDifferenceThreshold = Read(json, LEVEL_DIFFERENCE_KEY, config.LevelDifferenceThreshold) };
            config = config with { ArtCountLimit = Read(json, ART_LIMIT_KEY, config.ArtCountLimit) };
            config = config with { CollectionCountLimit = Read(json, COLLECTION_LIMIT_KEY, config.CollectionCountLimit) };
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            isFallback = true;
        }
    }

    public override IConfig GetConfig() => config;

    public override bool CheckConfigResolveAsExpected() => !isFallback;

    private static int Read(JsonNode json, string key, int otherwise)
    {
        if (!json.Has(key)) return otherwise;

        var text = json[key].Value;
        return text.Equals("max", StringComparison.OrdinalIgnoreCase) ? int.MaxValue : int.Parse(text, CultureInfo.InvariantCulture);
    }
}
