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
