using Orvane.Content;

namespace Orvane.UI;

/// <summary>A filter over the library. The one without a name stands for none.</summary>
/// <param name="Name">As in the tags file.</param>
/// <param name="IsDynamic">It follows what the player has done.</param>
public readonly record struct Tag(string Name, bool IsDynamic = false);

/// <summary>What each tag holds, in the order in which the tags were met, and whether they are worth showing.</summary>
public sealed record TagsContent<T>(OrderedDictionary<Tag, List<T>> TagsWithContent, bool IsTagsEnabled)
{
    public static TagsContent<T> None => new([], IsTagsEnabled: false);

    /// <summary>Those that hold most come first.</summary>
    public List<Tag> GetTagsBySize() => IsTagsEnabled
        ? [.. TagsWithContent.Keys.OrderByDescending(tag => TagsWithContent[tag].Count)]
        : throw new InvalidOperationException("Tags are not enabled");

    public List<T> Get(Tag tag) => TagsWithContent.GetValueOrDefault(tag) ?? throw new KeyNotFoundException($"Tag {tag.Name} not found");
}

public static class TagsHelper
{
    public static List<IUnlockableContentCollection> FilterOnlyAvailable(IEnumerable<IUnlockableContentCollection> collections) =>
        [.. collections.ThatAreAvailable().ThatAreReleased()];

    public static void RemoveWhere<T>(this OrderedDictionary<Tag, List<T>> content, Predicate<Tag> isUnwanted)
    {
        foreach (var tag in content.Keys.ToList().FindAll(isUnwanted)) content.Remove(tag);
    }
}
