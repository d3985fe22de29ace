/*
 * Tells from the stored progress whether the player has bought an art or a collection; the
 * extension methods pass the question to the registered checker.
 */
namespace Orvane.Content;

public interface IWasBoughtChecker
{
    bool WasBought(IPlayableContentItem item);
    bool WasBought(IPlayableContentCollection collection);
}

[AutoRegister]
public class WasBoughtChecker : OrvaneObject, IWasBoughtChecker
{
    /// <summary>
    /// An art without progress was not bought.
    /// </summary>
    public bool WasBought(IPlayableContentItem item) => item.GetProgress() is { WasBought: true };

    /// <summary>
    /// The arts' own purchases are not looked at.
    /// </summary>
    public bool WasBought(IPlayableContentCollection collection) => collection.GetProgress() is { WasBought: true };
}

public static class WasBoughtCheckerExtension
{
    public static bool WasBought(this IPlayableContentItem item) => Orl.Get<IWasBoughtChecker>()!.WasBought(item);

    public static bool WasBought(this IPlayableContentCollection collection) => Orl.Get<IWasBoughtChecker>()!.WasBought(collection);
}
