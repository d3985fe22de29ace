/*
 * Tells whether the player has acquired an art or a collection. WasAcquired goes through the
 * checker to the stored progress, while IsAcquired reads the unlock state, so the two can differ
 * for one art.
 */
namespace Orvane.Content;

public interface IWasAcquiredChecker
{
    bool WasAcquired(IPlayableContentItem item);
    bool WasAcquired(IPlayableContentCollection collection);
}

[AutoRegister]
public class WasAcquiredChecker : OrvaneObject, IWasAcquiredChecker
{
    /// <summary>
    /// False without progress, since null does not match the pattern.
    /// </summary>
    public bool WasAcquired(IPlayableContentItem item) => item.GetProgress() is { WasAcquired: true };

    /// <summary>
    /// Reads the collection's own progress and does not look at its arts.
    /// </summary>
    public bool WasAcquired(IPlayableContentCollection collection) => collection.GetProgress() is { WasAcquired: true };
}

public static class WasAcquiredCheckerExtension
{
    /// <summary>Bought or given.</summary>
    public static bool WasAcquired(this IPlayableContentItem item) => Orl.Get<IWasAcquiredChecker>()!.WasAcquired(item);

    /// <inheritdoc cref="WasAcquired(IPlayableContentItem)"/>
    public static bool WasAcquired(this IPlayableContentCollection collection) => Orl.Get<IWasAcquiredChecker>()!.WasAcquired(collection);
}

public static class IsAcquiredCheckerExtension
{
    /// <summary>Bought or given, as the rules of unlocking see it.</summary>
    public static bool IsAcquired(this IPlayableContentItem item) => UnlockStates.Of(item).IsAcquired;
}
