/*
 * Tells whether the player's level still keeps a collection closed.
 */
namespace Orvane.Content;

public interface IIsLockedByLevelChecker
{
    bool IsLockedByLevel(IPlayableContentCollection collection);
}

[AutoRegister]
public class IsLockedByLevelCheckerChecker : OrvaneObject, IIsLockedByLevelChecker
{
    /// <summary>
    /// Reaching the level is enough: at level 5 a collection that requires 5 is open. Having
    /// acquired it lifts the lock too, except for a daily collection.
    /// </summary>
    public bool IsLockedByLevel(IPlayableContentCollection collection) =>
        GetDependency<IDataAccess>().PlayerLevel < collection.RequiredLevel() && (collection.IsDaily() || !collection.WasAcquired());
}

public static class IsLockedByLevelCheckerExtension
{
    public static bool IsLockedByLevel(this IPlayableContentCollection collection) => Orl.Get<IIsLockedByLevelChecker>()!.IsLockedByLevel(collection);
}
