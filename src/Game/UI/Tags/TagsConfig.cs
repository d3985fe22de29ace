using Orvane.Configuration;

namespace Orvane.UI;

/// <summary>The tags by which collections and arts can be filtered.</summary>
public readonly record struct TagsConfig(
    bool IsCollectionsTagsEnabled,
    IReadOnlyList<string> AvailableStaticTags,
    bool IsArtTagsEnabled,
    bool IsAvailableDynamicUnlockedTag,
    bool IsAvailableMultiMetaGameTag) : IConfig
{
    public string DynamicUnlockedUnfinishedTagName => "unfinished";
    public string DynamicMultiMetaGameTagName => "marowen";
    public string AllTagName => "all";
}

public sealed class TagsConfigGenerator(
    ISpecificConfiguratorProviders providers,
    IExperimentsProvider experiments,
    IConfiguratorEventsListener listener) : ConfigGenerator(providers)
{
    private const string IS_TAGS_IN_COLLECTIONS_AVAILABLE_KEY = "TagsInCollectionMenu";
    private const string IS_TAGS_ENABLED_KEY = "isEnabled";
    private const string IS_DYNAMIC_UNFINISHED_TAG_AVAILABLE_KEY = "dynamicUnfinishedTagIsEnabled";
    private const string IS_MULTI_META_GAME_TAG_AVAILABLE_KEY = "multiMetaGameTagIsEnabled";

    private static readonly string[] StaticTags =
    [
        "animals", "nature", "mandala", "flowers", "food", "fantasy", "vehicles", "people", "places", "events",
        "cats", "dogs", "autumn", "christmas", "colorful",
    ];

    private GenericConfigurationResult<(bool Collections, bool Unfinished, bool MetaGame)> areAvailable;

    public override void CreateConfig()
    {
        if (SKU.CollectionTagsExperimentEnabled) areAvailable = Resolve();
    }

    public override IConfig GetConfig() => new TagsConfig(
        areAvailable.Value.Collections,
        SKU.CollectionTagsExperimentEnabled ? [.. StaticTags] : [],
        SKU.ArtTagsEnabled,
        areAvailable.Value.Unfinished,
        areAvailable.Value.MetaGame);

    public override bool CheckConfigResolveAsExpected() => !areAvailable.IsFallbackValue;

    private GenericConfigurationResult<(bool, bool, bool)> Resolve()
    {
        const string key = IS_TAGS_IN_COLLECTIONS_AVAILABLE_KEY;
        try
        {
            var variant = experiments.Choose(key, RemoteValues.GetJson(key), "Default");
            if (variant.IsFallback) listener.OnDefaultValuesUsed(key);

            var data = variant.GetData();
            foreach (var required in new[] { IS_TAGS_ENABLED_KEY, IS_DYNAMIC_UNFINISHED_TAG_AVAILABLE_KEY })
            {
                if (!data.Has(required)) throw new InvalidOperationException($"{required} key not found in experiment JSON");
            }

            var read = (
                data[IS_TAGS_ENABLED_KEY].AsBool,
                data[IS_DYNAMIC_UNFINISHED_TAG_AVAILABLE_KEY].AsBool,
                data[IS_MULTI_META_GAME_TAG_AVAILABLE_KEY].AsBool);
            return new(read, variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            return new(default, true);
        }
    }
}
