using Orvane.Configuration;

namespace Orvane.BusinessLogic;

/// <summary>What a new player finds unlocked.</summary>
public readonly record struct NewUserContentUnlockerConfig(
    IReadOnlyList<string> FeaturedContentCollectionsIds,
    int NumberOfCollectionsUnlockedOnStart) : IConfig;

public sealed class NewUserContentUnlockerProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string FEATURED_CONTENT = "FeaturedContent";
    private const string FEATURED_COLLECTIONS = "collections";

    private GenericConfigurationResult<IReadOnlyList<string>> featuredCollections;

    public override void CreateConfig()
    {
        try
        {
            var collections = RemoteValues.GetJson(FEATURED_CONTENT)[FEATURED_COLLECTIONS].AsArray;
            featuredCollections = new([.. collections.Select(id => id.Value)], false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            featuredCollections = new([], true);
        }
    }

    public override IConfig GetConfig() =>
        new NewUserContentUnlockerConfig(featuredCollections.Value, Economy.NumberOfCollectionsUnlockedOnStart);

    public override bool CheckConfigResolveAsExpected() => !featuredCollections.IsFallbackValue;
}
