/*
 * Tells from the stored progress whether an art is finished or ever was, and calls a collection
 * finished when each of its arts is.
 */
namespace Orvane.Content;

public interface IIsFinishedChecker
{
    bool IsFinished(IPlayableContentItem item);
    bool WasFinished(IPlayableContentItem item);
}

[AutoRegister]
public class IsFinishedChecker : OrvaneObject, IIsFinishedChecker
{
    /// <summary>
    /// Null does not match the pattern, so an art the player has not touched is unfinished and does
    /// not throw.
    /// </summary>
    public bool IsFinished(IPlayableContentItem item) => item.GetProgress() is { IsFinished: true };

    public bool WasFinished(IPlayableContentItem item) => item.GetProgress() is { WasFinished: true };
}

public static class IsFinishedCheckerExtension
{
    public static bool IsFinished(this IPlayableContentItem item) => Orl.Get<IIsFinishedChecker>()!.IsFinished(item);

    /// <summary>At least once, whatever came after.</summary>
    public static bool WasFinished(this IPlayableContentItem item) => Orl.Get<IIsFinishedChecker>()!.WasFinished(item);

    /// <summary>All of it; an empty collection is.</summary>
    public static bool IsFinished(this IPlayableContentCollection collection) => collection.Items.All(item => item.IsFinished());
}
