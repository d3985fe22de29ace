using Orvane.Engine;

namespace Orvane.UI;

/// <summary>The tabs of the menu, from left to right.</summary>
public readonly record struct MenuTabTypesConfig(MenuTab[] AvailableTabs, TabType DefaultTabToOpen) : IConfig;

/// <param name="TabPrefab">The tab's button in the tab bar.</param>
public sealed record MenuTab(string TabName, Node? TabPrefab, IReadOnlyList<MenuSubTab> SubTabs);

public sealed record MenuSubTab(TabType TabType, string TabName, string TabIcon);
