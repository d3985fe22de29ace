using Orvane.Content;

namespace Orvane.UI;

public interface ITabsPersistence
{
    /// <summary>The art in which the last run ended. The menu opens with it, in the studio, unless it is finished by then or a tab has been asked for.</summary>
    IPlayableContentItem? ArtLeftOpen { get; set; }

    /// <summary>Whoever has never seen the menu finds a begun art in the studio, before all others. Later arts lie where they were opened.</summary>
    void LeaveArt(IPlayableContentItem item);

    void SetLastOpenedTab(TabType tabType);
    TabType GetLastOpenedTab();
}

/// <summary>The tab with which the menu opens the next time.</summary>
public sealed class TabsPersistence(TabType defaultTab) : ITabsPersistence
{
    private readonly PrefsValue<TabType> _lastOpenedTab = new("LastOpenedTab", defaultTab);

    public IPlayableContentItem? ArtLeftOpen
    {
        // It may have been finished on another computer.
        get => field is { CompletionStatus: PlayableItemCompletionStatus.InProgress } ? field : null;
        set;
    }

    public void LeaveArt(IPlayableContentItem item)
    {
        if (!_lastOpenedTab.HasData && item.CompletionStatus == PlayableItemCompletionStatus.InProgress) SetLastOpenedTab(TabType.Vezoder);
    }

    public void SetLastOpenedTab(TabType tabType) => (_lastOpenedTab.Value, ArtLeftOpen) = (tabType, null);

    public TabType GetLastOpenedTab() => ArtLeftOpen is null ? _lastOpenedTab.Value : TabType.Vezoder;
}

[AutoRegister]
public sealed class TabsPersistenceService : OrvaneService<TabsPersistence>
{
    public override Type[] Interfaces { get; } = [typeof(ITabsPersistence)];

    protected override void OnStart() => Service = new TabsPersistence(GetConfig<MenuTabTypesConfig>().DefaultTabToOpen);
}
