using Orvane.Content;

namespace Orvane.UI;

/// <summary>Knows which collections carry which tag.</summary>
public interface ICollectionTagsProvider
{
    Tag GetDefaultTag();

    /// <summary>Before each menu: the tags stay as they are while it is open.</summary>
    void Refresh();

    bool IsTagsEnabled();

    /// <summary>In the order of the strip.</summary>
    List<Tag> GetAllTags();

    List<IUnlockableContentCollection> GetCollectionsByTag(Tag tag);
}

/// <inheritdoc cref="ICollectionTagsProvider"/>
[AutoRegister]
public sealed class CollectionTagsProviderService : OrvaneObject, ICollectionTagsProvider
{
    [Inject] private readonly TagsConfig _config;

    [AutoDispose] private readonly TagsRefresh _tagsRefresh = new();
    private TagsContent<IUnlockableContentCollection> _content = TagsContent<IUnlockableContentCollection>.None;

    public Tag GetDefaultTag() => new(_config.AllTagName);

    public void Refresh()
    {
        if (_config.IsCollectionsTagsEnabled) _content = _tagsRefresh.Run(_config.AvailableStaticTags, _config.AllTagName);
    }

    public bool IsTagsEnabled() => _content.IsTagsEnabled;

    public List<Tag> GetAllTags() => new TagsSort(_config).GetSortedTags(_content);

    public List<IUnlockableContentCollection> GetCollectionsByTag(Tag tag) => _content.Get(tag);
}

/// <summary>The order of the strip: all, what is unfinished, the journey, and then the tags that hold most.</summary>
public sealed class TagsSort(TagsConfig config)
{
    public List<Tag> GetSortedTags<T>(TagsContent<T> content)
    {
        var tags = content.GetTagsBySize();
        MoveDynamicTagsAfterDefaultTag(tags);
        SortDynamicTags(tags);
        return tags;
    }

    private static void MoveDynamicTagsAfterDefaultTag(List<Tag> tags)
    {
        var dynamic = tags.FindAll(tag => tag.IsDynamic);
        tags.RemoveAll(tag => tag.IsDynamic);
        foreach (var tag in dynamic) tags.Insert(Math.Min(1, tags.Count), tag);
    }

    private void SortDynamicTags(List<Tag> tags)
    {
        var unfinished = tags.IndexOf(new(config.DynamicUnlockedUnfinishedTagName, IsDynamic: true));
        var journey = tags.IndexOf(new(config.DynamicMultiMetaGameTagName, IsDynamic: true));
        if (journey >= 0 && journey < unfinished) (tags[journey], tags[unfinished]) = (tags[unfinished], tags[journey]);
    }
}
