/*
 * Tells what the player was given: for an art from its unlock state, for a collection from its
 * stored progress.
 */
namespace Orvane.Content;

public interface IIsGivenChecker
{
    bool WasGiven(IPlayableContentCollection collection);
}

[AutoRegister]
public class IsGivenChecker : OrvaneObject, IIsGivenChecker
{
    /// <summary>
    /// A collection without progress does not match and gives false.
    /// </summary>
    public bool WasGiven(IPlayableContentCollection collection) => collection.GetProgress() is { WasGiven: true };
}

public static class IsGivenCheckerExtension
{
    public static bool IsGiven(this IPlayableContentItem item) => UnlockStates.Of(item).IsGiven;

    public static bool WasGiven(this IPlayableContentCollection collection) => Orl.Get<IIsGivenChecker>()!.WasGiven(collection);
}
