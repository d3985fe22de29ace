namespace Orvane.UI;

public interface ITabsPersistence
{
    void SetLastOpenedTab(TabType tabType);
    TabType GetLastOpenedTab();
}

/// <summary>The tab with which the menu opens the next time.</summary>
public sealed class TabsPersistence(TabType defaultTab) : ITabsPersistence
{
    private readonly PrefsValue<TabType> _lastOpenedTab = new("LastOpenedTab", defaultTab);

    public void SetLastOpenedTab(TabType tabType) => _lastOpenedTab.Value = tabType;

    public TabType GetLastOpenedTab() => _lastOpenedTab.Value;
}

[AutoRegister]
public sealed class TabsPersistenceService : OrvaneService<TabsPersistence>
{
    public override Type[] Interfaces { get; } = [typeof(ITabsPersistence)];

    protected override void OnStart() => Service = new TabsPersistence(GetConfig<MenuTabTypesConfig>().DefaultTabToOpen);
}
