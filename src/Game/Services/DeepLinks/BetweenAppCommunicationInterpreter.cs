/*
 * Carries a request from one game of the family to another as a link. `OpenApp` builds the link
 * for the game to be opened; on the receiving side the reporter passes an accepted link to
 * `Interpret`, which runs a command with the tab navigator. Both sides rely on
 * `user_action/openApp` with an optional action behind it, so change them together.
 */
using Orvane.Engine;

namespace Orvane.Services;

public interface IBetweenAppCommunication
{
    /// <param name="appInfo">The sister game.</param>
    /// <param name="tabAction">Such as "OpenTab/Daily"; may be empty.</param>
    void OpenApp(ApplicationInfoDto appInfo, string tabAction);
}

/// <summary>Sends and reads the link by which the games of the family open each other.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class BetweenAppCommunicationInterpreter : OrvaneObject, IBetweenAppCommunication
{
    [Inject] private readonly IDeepLinksReporter linksReporter = null!;
    [Inject] private readonly IAppOpener appOpener = null!;
    [AutoDispose] private readonly TabNavigator tabNavigator = new();
    /// <summary>
    /// True only while the constructor runs, which lets the command tell a link found at the start
    /// from a later one.
    /// </summary>
    private readonly bool isInitialLaunch = true;

    public BetweenAppCommunicationInterpreter()
    {
        linksReporter.OnCorrectLinkArrived += CreateHandler<ILink>(Interpret);
        // A link accepted before this object subscribed raised its event unheard, so it is fetched
        // here.
        if (linksReporter.LastLink is { } link) Interpret(link);
        isInitialLaunch = false;
    }

    public void OpenApp(ApplicationInfoDto appInfo, string tabAction)
    {
        if (!appOpener.IsAppInstalled(appInfo))
        {
            appOpener.OpenApp(appInfo);
            return;
        }

        // `OpenTab/Daily` makes the link end in `user_action/openApp/OpenTab/Daily`; an empty
        // action ends it at `openApp`.
        var link = appInfo.Scheme + "://user_action/openApp" + (tabAction.IsNullOrEmpty() ? "" : "/" + tabAction);
        OVL.Info("App opening app with: " + Links.ForLog(link));
        SystemActions.Open(link);
    }

    private void Interpret(ILink link)
    {
        OVL.Info("On Link Arrived to interpreter " + Links.ForLog(link.Message));
        // `user_action/openApp/OpenTab/Daily` becomes four pieces and passes; a null message or a
        // single piece does not.
        if (link.Message?.Split('/') is not ["user_action", "openApp", ..] pieces) return;

        using var command = UsingObjectScope(() => new OpenAppDeepLinkCommand(tabNavigator, pieces, isInitialLaunch));
        command.Execute();
    }
}
