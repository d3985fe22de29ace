using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>The tabs of the menu, from left to right.</summary>
public readonly record struct MenuTabTypesConfig(MenuTab[] AvailableTabs, TabType DefaultTabToOpen) : IConfig;

/// <param name="TabPrefab">The tab's button in the tab bar.</param>
public sealed record MenuTab(string TabName, Node? TabPrefab, IReadOnlyList<MenuSubTab> SubTabs);

public sealed record MenuSubTab(TabType TabType, string TabName, string TabIcon);

public sealed class MenuTabsProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private IReadOnlyList<TabDefinition> definitions = [];

    public override void CreateConfig() => definitions = Assets.Need<SkusMenuTabDefinition>("DBs/SkusMenuTabDefinition").AvailableTabs;

    public override IConfig GetConfig()
    {
        var tabs =
            from definition in definitions
            let subTabs = definition.subTabs
                .Where(subTab => IsOffered(subTab.tabType))
                .Select(subTab => new MenuSubTab(subTab.tabType, subTab.subTabName, TabIcon: ""))
                .ToArray()
            where subTabs.Length > 0
            select new MenuTab(definition.tabName, definition.tabPrefab, subTabs);
        return new MenuTabTypesConfig([.. tabs], SKU.IsHomeTabEnabled ? TabType.Home : TabType.Collections);
    }

    private bool IsOffered(TabType type) => type switch
    {
        TabType.Daily => SKU.IsDailyContentEnabled,
        TabType.Social => SKU.IsSocialEnabled,
        TabType.Marowen => Economy.IsMultiMetaGameEnabled,
        TabType.Home or TabType.HomeV2 => SKU.IsHomeTabEnabled,
        _ => true,
    };
}
