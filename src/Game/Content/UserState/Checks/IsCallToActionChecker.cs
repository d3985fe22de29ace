/*
 * Tells whether a collection invites the player to something: the provider lists its id and the
 * player has not acquired it yet.
 */
using Orvane.BusinessLogic;

namespace Orvane.Content;

public interface IIsCallToActionChecker
{
    bool IsCallToAction(IPlayableContentCollection collection);
}

[AutoRegister]
public class IsCallToActionChecker : OrvaneObject, IIsCallToActionChecker
{
    private ICallToActionCollectionsProvider? provider;

    public bool IsCallToAction(IPlayableContentCollection collection)
    {
        // The provider is fetched at the first question and kept, but its list is asked for anew
        // each time. Ids match whatever their case.
        provider ??= GetDependency<ICallToActionCollectionsProvider>();
        return provider.GetCallToActionCollections().Contains(collection.Id, StringComparer.OrdinalIgnoreCase) && !collection.WasAcquired();
    }
}

public static class IsCallToActionCheckerExtension
{
    /// <summary>The library shows it to invite the player to something, until the player has it.</summary>
    public static bool IsCallToAction(this IPlayableContentCollection collection) => Orl.Get<IIsCallToActionChecker>()!.IsCallToAction(collection);
}
