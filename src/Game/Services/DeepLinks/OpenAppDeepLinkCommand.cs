namespace Orvane.Services;

public interface IDeepLinkCommand : IDisposable
{
    void Execute();
}

/// <summary>Greets a player who comes from a sister game, at the tab that the link names.</summary>
public sealed class OpenAppDeepLinkCommand(TabNavigator tabNavigator, string[] pieces, bool isInitialLaunch) : OrvaneObject, IDeepLinkCommand
{
    [Inject] private readonly IAppEntryManager appEntryManager = null!;

    public void Execute()
    {
        if (!isInitialLaunch) appEntryManager.EntryFromLink();
        if (pieces is [_, _, "OpenTab", var tab, ..]) tabNavigator.Navigate(tab);
    }
}
