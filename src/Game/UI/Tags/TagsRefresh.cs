using System.Diagnostics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine.Json;

namespace Orvane.UI;

/// <summary>Builds the tags of one kind from the tags file, which it keeps once it has had it.</summary>
public abstract class TagsRefreshBase<T> : OrvaneObject
{
    [Inject] protected readonly IUserState _userState = null!;
    [Inject] private readonly ITagsConfigProvider _tagsConfigProvider = null!;

    protected OrderedDictionary<Tag, List<T>> content = [];
    protected string defaultName = "";
    protected List<string> allowedNames = [];

    /// <summary>Tags that were missing once stay away until the next start.</summary>
    protected bool isTagsEnabled = true;

    private JsonNode? tagsData;

    protected Tag DefaultTag => new(defaultName);

    public TagsContent<T> Run(IReadOnlyList<string> availableStaticTags, string defaultTagName)
    {
        (defaultName, allowedNames) = (defaultTagName, [.. availableStaticTags, defaultTagName]);
        InitializeMainContentTag();
        InitializeStaticTags();
        RemoveNotAvailableStaticTags();
        Complete();
        return new(content, isTagsEnabled);
    }

    /// <summary>The static tags anew, without asking for the file again.</summary>
    public void RefreshTagsFromCachedData()
    {
        if (tagsData is null || !content.ContainsKey(DefaultTag)) return;

        content.RemoveWhere(tag => !tag.IsDynamic && tag != DefaultTag);
        SetupStaticTags(tagsData);
    }

    /// <summary>What the default tag holds.</summary>
    protected abstract List<T> GetAll();

    protected abstract void SetupStaticTags(JsonNode file);

    protected abstract void LogSetupTime(double seconds);

    /// <summary>What follows the static tags.</summary>
    protected abstract void Complete();

    private void InitializeMainContentTag() => content = new() { [DefaultTag] = GetAll() };

    private void InitializeStaticTags()
    {
        var stopwatch = Stopwatch.StartNew();
        tagsData ??= _tagsConfigProvider.GetTagsData().GetValueOrDefault();
        if (tagsData is null) isTagsEnabled = false;
        else SetupStaticTags(tagsData);
        LogSetupTime(stopwatch.Elapsed.TotalSeconds);
    }

    private void RemoveNotAvailableStaticTags() => content.RemoveWhere(tag => !allowedNames.Contains(tag.Name));
}

public sealed class TagsRefresh : TagsRefreshBase<IUnlockableContentCollection>
{
    [AutoDispose] private readonly List<IDynamicTagAccess> dynamicTags = [new UnfinishedUnlockedTagAccess(), new MarowenUnlockedTagAccess()];

    protected override List<IUnlockableContentCollection> GetAll()
    {
        using var order = CreateUseCase<ICollectionOrderCalculator>();
        return order.GetOrderedCollections([.. _userState.PlayableContent.MainContent.Collections]);
    }

    protected override void SetupStaticTags(JsonNode file)
    {
        foreach (var collection in content[DefaultTag]) SetupTagForSingleCollection(collection, file);
    }

    protected override void LogSetupTime(double seconds) => OVL.Debug($"Tags setup in time: {seconds}");

    protected override void Complete()
    {
        if (isTagsEnabled) AddDynamicTags();
        RemoveTagsWhereNoContent();
        DisableTagsIfNoContent();
    }

    private void SetupTagForSingleCollection(IUnlockableContentCollection collection, JsonNode file)
    {
        if (!file.Has(collection.Id)) OVL.Warning("Collection with id " + collection.Id + " not found in tags data");
        else foreach (var name in file[collection.Id]["gallery_tags"].Children) AddCollectionToTag(collection, name.Value);
    }

    private void AddCollectionToTag(IUnlockableContentCollection collection, string? name)
    {
        if (string.IsNullOrEmpty(name)) OVL.Error("Tag is null or empty");
        else if (name == defaultName) OVL.Error("Tag: " + defaultName + " is not available");
        else if (!content.TryGetValue(new(name), out var tagged)) content[new(name)] = [collection];

        // The list has one slot for each collection, and no more.
        else if (tagged[^1] != collection) tagged.Add(collection);
    }

    private void AddDynamicTags()
    {
        foreach (var rule in dynamicTags)
            if (rule.GetDynamicTag() is var (tag, collections)) content[tag] = collections;
    }

    private void RemoveTagsWhereNoContent() => content.RemoveWhere(tag => content[tag].Count == 0);

    private void DisableTagsIfNoContent() => isTagsEnabled &= content.Count > 1;
}

public sealed class ArtsTagsRefresh : TagsRefreshBase<IPlayableContentItem>
{
    private Dictionary<string, HashSet<string>>? tagsOfArts;

    protected override List<IPlayableContentItem> GetAll() =>
        [.. TagsHelper.FilterOnlyAvailable(_userState.PlayableContent.MainContent.Collections).SelectMany(collection => collection.Items)
            .Where(art => !art.IsFinished())];

    protected override void SetupStaticTags(JsonNode file) => SetupTagsForAllArts(file);

    protected override void LogSetupTime(double seconds) => OVL.Debug($"Tags art setup in time: {seconds}");

    protected override void Complete() => RemoveTagsWhereNoContent();

    private void SetupTagsForAllArts(JsonNode file)
    {
        var stopwatch = Stopwatch.StartNew();
        tagsOfArts ??= Read(file);
        var names = allowedNames.Distinct().Where(name => name != defaultName).ToList();
        foreach (var name in names) content[new(name)] = [];
        foreach (var art in content[DefaultTag])
            if (tagsOfArts.TryGetValue(art.Id, out var carried))
                foreach (var name in carried) content.GetValueOrDefault(new(name))?.Add(art);
        OVL.Debug($"Art tags setup in time: {stopwatch.Elapsed.TotalSeconds} count: {tagsOfArts.Count}");
    }

    private Dictionary<string, HashSet<string>> Read(JsonNode file)
    {
        Dictionary<string, HashSet<string>> tags = [];
        foreach (var arts in file.Children.Select(collection => collection["art_tags"]))
            foreach (var id in arts.Keys)
                if (!tags.TryAdd(id, [.. arts[id].Children.Select(name => name.Value).Where(name => name != defaultName)]))
                    OVL.Warning($"Art with id {id} stands twice in tags data");
        return tags;
    }

    private void RemoveTagsWhereNoContent() => content.RemoveWhere(tag => tag != DefaultTag && content[tag].Count == 0);
}
