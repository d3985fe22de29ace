using Orvane.Content;
using Orvane.Engine.Json;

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
    [Inject] private readonly ITagsConfigProvider _tagsConfigProvider = null!;
    [Inject] private readonly IUserState _userState = null!;

    private readonly OrderedDictionary<Tag, List<IPlayableContentItem>> _content = [];
    private Dictionary<string, HashSet<string>>? tagsOfArts;

    public Tag GetDefaultTag() => new(_config.AllTagName);

    public bool IsTagsEnabled() => _content.Count > 0;

    public List<Tag> GetAllTags() =>
        IsTagsEnabled() ? [.. _content.Keys.OrderByDescending(tag => _content[tag].Count)] : throw new InvalidOperationException("Tags are not enabled");

    public List<IPlayableContentItem> GetArtsByTag(Tag tag) => _content.GetValueOrDefault(tag) ?? throw new KeyNotFoundException($"Tag {tag.Name} not found");

    public void Refresh()
    {
        if (!_config.IsArtTagsEnabled) return;

        var available = _userState.PlayableContent.MainContent.Collections.ThatAreAvailable();
        var arts = available.SelectMany(collection => collection.Items).Where(art => !art.IsFinished()).ToList();
        _content.Clear();
        _content[GetDefaultTag()] = arts;
        if (tagsOfArts is null && _tagsConfigProvider.GetTagsData().TryGetValue(out var file)) tagsOfArts = Read(file);
        if (tagsOfArts is null) return;

        foreach (var name in _config.AvailableStaticTags)
        {
            var tagged = arts.FindAll(art => tagsOfArts.GetValueOrDefault(art.Id)?.Contains(name) == true);
            if (tagged.Count > 0) _content.TryAdd(new Tag(name), tagged);
        }
    }

    private Dictionary<string, HashSet<string>> Read(JsonNode file)
    {
        Dictionary<string, HashSet<string>> tags = [];
        foreach (var arts in file.Children.Select(collection => collection["art_tags"]))
            foreach (var id in arts.Keys)
                if (!tags.TryAdd(id, [.. arts[id].Children.Select(name => name.Value)])) OVL.Warning($"Art with id {id} stands twice in tags data");
        return tags;
    }
}
