using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Services;

/// <summary>Opens a tab while the menu shows; otherwise the menu will open with it.</summary>
public sealed class TabNavigator : OrvaneObject
{
    [Inject] private readonly ITabsPersistence tabsPersistence = null!;
    [Inject] private readonly IOpenedSceneInfo openedSceneInfo = null!;
    [Inject] private readonly MenuTabTypesConfig tabs;

    /// <param name="tabText">The name or the number of a <see cref="TabType"/>.</param>
    public void Navigate(string tabText)
    {
        if (tabText.Length == 0) return;

        if (!tabText.All(char.IsAsciiLetterOrDigit) || !Enum.TryParse<TabType>(tabText, out var tab) || !Enum.IsDefined(tab))
        {
            OVL.Warning("Unknown tab action: " + Links.ForLog(tabText));
        }
        else if (openedSceneInfo is { IsApplicationStarted: true, IsGameplayActive: false })
        {
            OpenNow(tab);
        }
        else
        {
            OVL.Info($"Setting startup tab: {tab}");
            tabsPersistence.SetLastOpenedTab(tab);
        }
    }

    private void OpenNow(TabType tab)
    {
        // A tab that this game lacks would leave the menu empty.
        using var availability = CreateUseCase<ITabAvailability>();
        var isOffered = tabs.AvailableTabs.SelectMany(known => known.SubTabs).Any(known => known.TabType == tab);
        if (!isOffered || !availability.IsTabAvailable(tab))
        {
            OVL.Warning($"Unknown tab action: {tab}");
            return;
        }

        OVL.Info($"Opening tab immediately: {tab}");
        // They would cover it.
        GetDependency<IGameSettingsLogic>().HideGameSettings();
        // Asked for each time: every menu has a manager of its own.
        GetDependency<ITabsManager>().OpenTab(tab, null, TransitionReason.ChangedTab);
    }
}
