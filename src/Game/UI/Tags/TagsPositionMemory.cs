using Orvane.Services;

namespace Orvane.UI;

public enum TagsPositionType
{
    Category = 0,
    Art = 1,
}

/// <summary>Where a list was for each tag, from 1 at the top to 0. Only the place for the default tag outlasts a restart.</summary>
public interface ITagsPositionMemory
{
    void SaveLastPosition(Tag tag, float position);
    float GetPosition(Tag tag);
    Tag? GetLastTag();
    void SaveLastTag(Tag tag);

    /// <summary>In this run.</summary>
    bool IsTagPositionSaved(Tag tag);
}

public interface ITagsPositionMemoryProvider
{
    ITagsPositionMemory GetTagsPositionMemory(TagsPositionType tagsPositionType);
}

[AutoRegister]
public sealed class TagsPositionMemoryProvider : OrvaneObject, ITagsPositionMemoryProvider
{
    private readonly TagsPositionMemory _categoryMemory;
    private readonly TagsPositionMemory _artMemory;

    public TagsPositionMemoryProvider()
    {
        var dates = GetDependency<IDateProvider>();
        _artMemory = new(GetDependency<IArtTagsProvider>().GetDefaultTag(), defaultPosition: 0, dates);
        _categoryMemory = new(GetDependency<ICollectionTagsProvider>().GetDefaultTag(), defaultPosition: 1, dates);
    }

    public ITagsPositionMemory GetTagsPositionMemory(TagsPositionType tagsPositionType) => tagsPositionType switch
    {
        TagsPositionType.Category => _categoryMemory,
        TagsPositionType.Art => _artMemory,
        _ => throw new ArgumentOutOfRangeException(nameof(tagsPositionType)),
    };
}

/// <inheritdoc cref="ITagsPositionMemory"/>
public sealed class TagsPositionMemory(Tag defaultTag, float defaultPosition, IDateProvider dateProvider) : ITagsPositionMemory
{
    private static readonly TimeSpan BetweenWrites = TimeSpan.FromSeconds(1);

    private readonly PrefsValue<float> _mainTagPosition = new("ArtTagsPositionMemoryMainTagPosition", defaultPosition);
    private readonly Dictionary<Tag, float> _savedPositions = [];
    private (DateTime Time, float? Position) _lastWrite;
    private Tag? _lastTag;

    public void SaveLastPosition(Tag tag, float position)
    {
        _savedPositions[tag] = position;
        if (tag != defaultTag || position == _lastWrite.Position || dateProvider.Now - _lastWrite.Time <= BetweenWrites) return;

        _mainTagPosition.Value = position;
        _lastWrite = (dateProvider.Now, position);
    }

    public float GetPosition(Tag tag) => _savedPositions.TryGetValue(tag, out var saved) ? saved
        : tag == defaultTag && _mainTagPosition.Value is >= 0 and <= 1 ? _mainTagPosition.Value
        : defaultPosition;

    public Tag? GetLastTag() => _lastTag;

    public void SaveLastTag(Tag tag) => _lastTag = tag;

    public bool IsTagPositionSaved(Tag tag) => _savedPositions.ContainsKey(tag);
}
