/*
 * Tells whether a collection is of the daily type; the extension method passes the question to the
 * registered checker.
 */
namespace Orvane.Content;

public interface IDailyChecker
{
    bool IsDaily(IPlayableContentCollection collection);
}

[AutoRegister]
public class DailyChecker : OrvaneObject, IDailyChecker
{
    /// <summary>
    /// The cast throws for a collection that does not implement IPlayableCollectionType.
    /// </summary>
    public bool IsDaily(IPlayableContentCollection collection) =>
        ((IPlayableCollectionType)collection).PlayableCollectionType == PlayableCollectionType.Daily;
}

public static class DailyCheckerExtension
{
    public static bool IsDaily(this IPlayableContentCollection collection) => Orl.Get<IDailyChecker>()!.IsDaily(collection);
}
