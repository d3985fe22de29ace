using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Framework;
using Orvane.MultiMetaGame;

namespace Orvane.UI;

/// <summary>A filter over the library.</summary>
/// <param name="Name">As in the tags file.</param>
/// <param name="IsDynamic">It follows what the player has done.</param>
public readonly record struct Tag(string Name, bool IsDynamic = false)
{
    public string Label => Name == "marowen" ? "Marowen" : Terms.Translate($"Tags/tag_{Name}");
}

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
    private const int UnlockedCollectionsForUnfinishedTag = 10;

    [Inject] private readonly TagsConfig _config;
    [Inject] private readonly ITagsConfigProvider _tagsConfigProvider = null!;
    [Inject] private readonly IUserState _userState = null!;

    private readonly OrderedDictionary<Tag, List<IUnlockableContentCollection>> _content = [];
    private JsonNode? _tagsData;

    // Tags that were missing once stay away until the next start.
    private bool _wasDisabled;

    public Tag GetDefaultTag() => new(_config.AllTagName);

    public bool IsTagsEnabled() => !_wasDisabled && _content.Count > 0;

    public List<Tag> GetAllTags() => IsTagsEnabled()
        ? [.. _content.Keys.OrderBy(tag => tag != GetDefaultTag()).ThenBy(tag => !tag.IsDynamic).ThenByDescending(tag => tag.IsDynamic ? 0 : _content[tag].Count)]
        : throw new InvalidOperationException("Tags are not enabled");

    public List<IUnlockableContentCollection> GetCollectionsByTag(Tag tag) =>
        _content.GetValueOrDefault(tag) ?? throw new KeyNotFoundException($"Tag {tag.Name} not found");

    public void Refresh()
    {
        if (!_config.IsCollectionsTagsEnabled) return;

        using var order = CreateUseCase<ICollectionOrderCalculator>();
        var collections = _userState.PlayableContent.MainContent.Collections.ToList();
        var ordered = order.GetOrderedCollections(collections);
        _content.Clear();
        foreach (var collection in ordered) Add(GetDefaultTag(), collection);

        _tagsData ??= _tagsConfigProvider.GetTagsData().GetValueOrDefault();
        if (_tagsData is not null)
        {
            foreach (var collection in ordered) AddStaticTags(collection, _tagsData);
            AddDynamicTags([.. collections.ThatAreAvailable()]);
        }

        _wasDisabled |= _content.Count <= 1;
    }

    private void AddStaticTags(IUnlockableContentCollection collection, JsonNode tagsData)
    {
        if (!tagsData.Has(collection.Id)) OVL.Warning($"Collection with id {collection.Id} not found in tags data");
        foreach (var name in tagsData[collection.Id]["gallery_tags"].Children.Select(tag => tag.Value))
        {
            if (name.Length == 0) OVL.Error("Tag is null or empty");
            else if (name == _config.AllTagName) OVL.Error($"Tag: {name} is not available");
            else if (_config.AvailableStaticTags.Contains(name)) Add(new Tag(name), collection);
        }
    }

    private void AddDynamicTags(List<IUnlockableContentCollection> available)
    {
        if (_config.IsAvailableDynamicUnlockedTag && available.Count >= UnlockedCollectionsForUnfinishedTag)
            foreach (var collection in available.ThatAreUnfinished()) Add(new Tag(_config.DynamicUnlockedUnfinishedTagName, IsDynamic: true), collection);

        if (!_config.IsAvailableMultiMetaGameTag || Orl.Get<IMultiMetaGame>()?.IsAvailable() != true) return;

        var journey = GetDependency<IMultiMetaGameCategoryInfo>();
        foreach (var collection in available.Where(collection => journey.IsCategoryFromMultiMetaGame(collection.Id)))
            Add(new Tag(_config.DynamicMultiMetaGameTagName, IsDynamic: true), collection);
    }

    private void Add(Tag tag, IUnlockableContentCollection collection)
    {
        if (!_content.TryAdd(tag, [collection])) _content[tag].Add(collection);
    }
}

/// <summary>Where the library's list was for each tag, from 1 at the top to 0. Only that of all collections outlasts a restart.</summary>
public interface ITagsPositionMemory
{
    void SaveLastPosition(Tag tag, float position);
    float GetPosition(Tag tag);
    Tag? GetLastTag();
    void SaveLastTag(Tag tag);
}

/// <inheritdoc cref="ITagsPositionMemory"/>
[AutoRegister]
public sealed class TagsPositionMemory : OrvaneObject, ITagsPositionMemory
{
    [Inject] private readonly ICollectionTagsProvider _tagsProvider = null!;

    private readonly PrefsValue<float> _mainTagPosition = new("ArtTagsPositionMemoryMainTagPosition", 1);
    private readonly Dictionary<Tag, float> _savedPositions = [];
    private Tag? _lastTag;

    public void SaveLastPosition(Tag tag, float position)
    {
        if (tag == _tagsProvider.GetDefaultTag()) _mainTagPosition.Value = position;
        else _savedPositions[tag] = position;
    }

    public float GetPosition(Tag tag) => tag == _tagsProvider.GetDefaultTag() ? _mainTagPosition.Value : _savedPositions.GetValueOrDefault(tag, 1);

    public Tag? GetLastTag() => _lastTag;

    public void SaveLastTag(Tag tag) => _lastTag = tag;
}
