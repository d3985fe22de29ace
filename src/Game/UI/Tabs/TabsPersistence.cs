using Orvane.Content;

namespace Orvane.UI;

public interface ITabsPersistence
{
    /// <summary>The art in which the last run ended. The menu opens with it, in the studio, unless it is finished by then or a tab has been asked for.</summary>
    IPlayableContentItem? ArtLeftOpen { get; set; }

    /// <summary>Whoever has never seen the menu finds a begun art in the studio, before all others. Later arts lie where they were opened.</summary>
    void LeaveArt(IPlayableContentItem item);

    void SetLastOpenedTab(TabType tabType);

    /// <summary>For the menu that is being built: from then on, arts lie where they were opened.</summary>
    TabType GetLastOpenedTab();
}

/// <summary>The tab with which the menu opens the next time.</summary>
public sealed class TabsPersistence : ITabsPersistence
{
    private readonly PrefsValue<TabType> _lastOpenedTab;

    // Before it has opened, a link may have named its first tab already.
    private bool hasMenuOpened;

    public TabsPersistence(TabType defaultTab)
    {
        _lastOpenedTab = new("LastOpenedTab", defaultTab);
        hasMenuOpened = _lastOpenedTab.HasData;
    }

    public IPlayableContentItem? ArtLeftOpen
    {
        // It may have been finished on another computer.
        get => field is { CompletionStatus: PlayableItemCompletionStatus.InProgress } ? field : null;
        set;
    }

    public void LeaveArt(IPlayableContentItem item)
    {
        if (!hasMenuOpened && item.CompletionStatus == PlayableItemCompletionStatus.InProgress) SetLastOpenedTab(TabType.Vezoder);
    }

    public void SetLastOpenedTab(TabType tabType) => (_lastOpenedTab.Value, ArtLeftOpen) = (tabType, null);

    public TabType GetLastOpenedTab()
    {
        hasMenuOpened = true;
        return ArtLeftOpen is null ? _lastOpenedTab.Value : TabType.Vezoder;
    }
}

[AutoRegister]
public sealed class TabsPersistenceService : OrvaneService<TabsPersistence>
{
    public override Type[] Interfaces { get; } = [typeof(ITabsPersistence)];

    protected override void OnStart() => Service = new TabsPersistence(GetConfig<MenuTabTypesConfig>().DefaultTabToOpen);
}
