/*
 * Turns the child nodes of one holder into the console's pages. Initialize spawns a tab button for
 * each page that the current game may have, opens the first, and then sets up the shared console
 * logic. A click on a tab comes back to SelectTab with its id, which switches pages and buttons
 * together and refreshes the logic.
 */
using System.Text.RegularExpressions;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>What is special about one page of the console.</summary>
public sealed class TabConfig
{
    /// <summary>The name of the page's node.</summary>
    [Field] public string tabName = "";

    [Field] public Color backgroundColor = Color.White;

    /// <summary>The games that have the page; none means all.</summary>
    [Field] public GameplayType[] activeSkus = [];
}

/// <summary>Makes a tab for each page of the console, and shows one page at a time.</summary>
public sealed partial class DebugConsoleTabsManager : OrvaneSceneObject
{
    [Field] private Template tabTemplate = null!;
    [Field] private Node tabContentsHolder = null!;
    [Field] private Text tabNameText = null!;
    [Field] private DebugConsoleLogic consoleLogic = null!;
    [Field] private Node tabsSpawnParent = null!;
    [Field] private ScrollView scroll = null!;
    [Field] private List<TabConfig> tabConfigs = [];
    [Inject] private readonly DebugConsoleConfig _config;

    private readonly List<TabInfo> tabs = [];

    /// <summary>
    /// Puts a blank before each capital and trims the leading one: "CloudPage" becomes " Cloud
    /// Page" and then "Cloud Page". Neighbouring capitals are parted too, so "RVTest" gives "R V
    /// Test".
    /// </summary>
    public static string SplitCamelCase(string name) => Capital().Replace(name, " $1").Trim(' ');

    public void Initialize(IPlayerDataManager playerDataManager)
    {
        SpawnTabs();
        // At least one page must have passed the filter in SpawnTabs, as the first one is opened
        // here.
        SelectTab(tabs[0].TabID);
        consoleLogic.Initialize(playerDataManager);
    }

    /// <summary>
    /// Adds to the list without clearing it, so it should run once for each canvas.
    /// </summary>
    public void SpawnTabs()
    {
        foreach (var page in tabContentsHolder.Children)
        {
            var config = tabConfigs.Find(config => config.tabName == page.Name);
            // A page without a config, or with an empty list, passes for all games. Only a filled
            // list that lacks the current game drops it.
            if (config is { activeSkus.Length: > 0 } && !config.activeSkus.Contains(_config.CurrentSku)) continue;

            var tabID = SplitCamelCase(page.Name);
            var button = tabTemplate.Instantiate<DebugConsoleTabButton>(tabsSpawnParent);
            button.Initialize(this, tabID);
            if (config is not null) button.SetBackgroundColor(config.backgroundColor);
            tabs.Add(new TabInfo(tabID, page, button));
        }
    }

    public void SelectTab(string tabID) => UsingObjectScope(() =>
    {
        foreach (var tab in tabs)
        {
            // The id is compared for each tab, so an unknown id hides all pages, and two pages
            // with the same id would open together.
            tab.ContentHolder.SetActive(tab.TabID == tabID);
            tab.Button.ShowSelected(tab.TabID == tabID);
        }
        tabNameText.Content = tabID;
        scroll.ContentY = 0;
        Refresh();
    });

    public void Refresh() => consoleLogic.Refresh();

    [GeneratedRegex("([A-Z])")]
    private static partial Regex Capital();

    private sealed record TabInfo(string TabID, Node ContentHolder, DebugConsoleTabButton Button);
}
