using Orvane.BusinessLogic;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>Chooses among arts. Each look at a result is as things are at that moment.</summary>
public static class ItemWithCompletionStatusExtension
{
    public static IEnumerable<IPlayableContentItem> WithCompletionStatus(this IEnumerable<IPlayableContentItem> items, PlayableItemCompletionStatus status) =>
        items.Where(item => item.CompletionStatus == status);

    public static IQueryFilter<PlayableItemCompletionStatus> WithCompletionStatus(this IEnumerable<IPlayableContentItem> items) =>
        new CompletionStatusQueryFilter(items);
}

/// <summary>A choice that is still open: those that are not like that.</summary>
public interface IQueryFilter<T>
{
    IEnumerable<IPlayableContentItem> OtherThan(T value);
}

public class CompletionStatusQueryFilter(IEnumerable<IPlayableContentItem> items) : IQueryFilter<PlayableItemCompletionStatus>
{
    public IEnumerable<IPlayableContentItem> OtherThan(PlayableItemCompletionStatus status) => items.Where(item => item.CompletionStatus != status);
}

public static class PlayableItemsThatAreFinishedExtension
{
    public static IEnumerable<IPlayableContentItem> ThatAreFinished(this IEnumerable<IPlayableContentItem> items) => items.Where(item => item.IsFinished());
}

public static class PlayableItemsThatWereFinishedExtension
{
    public static IEnumerable<IPlayableContentItem> ThatWereFinished(this IEnumerable<IPlayableContentItem> items) => items.Where(item => item.WasFinished());
}

public static class PlayableItemsThatAreReleasedExtension
{
    public static IEnumerable<IPlayableContentItem> ThatAreReleased(this IEnumerable<IPlayableContentItem> items)
    {
        var clock = Orl.Get<IClock>()!;
        return items.Where(item => item.Collection.ReleaseDate <= clock.UtcTime);
    }
}

public static class PlayableItemsThatAreAvailableExtension
{
    public static IEnumerable<IPlayableContentItem> ThatAreAvailable(this IEnumerable<IPlayableContentItem> items) =>
        items.Where(item => item.Collection.IsUnlocked());
}

public static class PlayableItemsThatAreAvailableForFreeUserExtension
{
    public static IEnumerable<IPlayableContentItem> ThatAreAvailableForFreeUserWithProgressBelow(this IEnumerable<IPlayableContentItem> items, float progress) =>
        items.ThatAreAvailable().Where(item => item.GetLockType() != ArtLockType.PremiumLocked && item.NormalizedProgress() < progress);
}

public static class PlayableItemsThatAreBuyable
{
    public static IEnumerable<IPlayableContentItem> ThatAreBuyable(this IEnumerable<IPlayableContentItem> items) => items.Where(item => item.IsBuyable());
}

public enum SortingMethod
{
    /// <summary>The oldest collections first.</summary>
    ReleaseDate = 0,

    /// <summary>The latest opened first.</summary>
    LastOpenTime = 1,
}

public static class PlayableItemsSortedByExtension
{
    public static IEnumerable<IPlayableContentItem> SortedBy(this IEnumerable<IPlayableContentItem> items, SortingMethod method)
    {
        switch (method)
        {
            case SortingMethod.ReleaseDate: return items.OrderBy(item => item.Collection.ReleaseDate);
            case SortingMethod.LastOpenTime: return items.OrderByDescending(item => item.LastOpenTime);
            default:
                OVL.Error((object)$"Unknown sorting method: {method}");
                return items;
        }
    }
}

public static class FindByIDExtension
{
    public static IPlayableContentItem? Find(this IEnumerable<IPlayableContentItem> items, string artId) => items.FirstOrDefault(item => item.Id == artId);

    public static T? Find<T>(this IEnumerable<T> collections, string collectionId) where T : class, IPlayableContentCollection =>
        collections.FirstOrDefault(collection => collection.Id == collectionId);
}

public static class DailyForDateExtension
{
    public static IPlayableContentItem? DailyForDate(this IEnumerable<IPlayableContentItem> items, DateTime date) =>
        items.Find($"dly_pic_{date.Day:D2}_{date.Month:D2}_{date.Year}");

    /// <summary>None while the device's clock shows another day than the one that a server has confirmed.</summary>
    public static IPlayableContentItem? TodayDaily(this IEnumerable<IPlayableContentItem> items)
    {
        var today = Orl.Get<IDateProvider>()!.Now;
        return today.IsSameDay(Orl.Get<IValidDateTimeProvider>()!.LastValidLocalDateTime) ? items.DailyForDate(today) : null;
    }
}
