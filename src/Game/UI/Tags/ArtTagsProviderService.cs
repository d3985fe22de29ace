using Orvane.Content;

namespace Orvane.UI;

/// <summary>Knows which of the arts that the player may still finish carry which tag.</summary>
public interface IArtTagsProvider
{
    Tag GetDefaultTag();

    /// <summary>Before each menu.</summary>
    void Refresh();

    bool IsTagsEnabled();

    /// <summary>Those with the most arts first.</summary>
    List<Tag> GetAllTags();

    List<IPlayableContentItem> GetArtsByTag(Tag tag);
}

/// <inheritdoc cref="IArtTagsProvider"/>
[AutoRegister]
public sealed class ArtTagsProviderService : OrvaneObject, IArtTagsProvider
{
    [Inject] private readonly TagsConfig _config;

    [AutoDispose] private readonly ArtsTagsRefresh _tagsRefresh = new();
    private TagsContent<IPlayableContentItem> _content = TagsContent<IPlayableContentItem>.None;

    public Tag GetDefaultTag() => new(_config.AllTagName);

    /// <summary>Without the tags file there is still the default tag.</summary>
    public void Refresh()
    {
        if (_config.IsArtTagsEnabled) _content = _tagsRefresh.Run(_config.AvailableStaticTags, _config.AllTagName) with { IsTagsEnabled = true };
    }

    public bool IsTagsEnabled() => _content.IsTagsEnabled;

    public List<Tag> GetAllTags() => _content.GetTagsBySize();

    public List<IPlayableContentItem> GetArtsByTag(Tag tag) => _content.Get(tag);
}
