using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Configuration;

/// <summary>All tabs of the menu; a build leaves out those whose features it does not have.</summary>
public sealed class SkusMenuTabDefinition : DataAsset
{
    [Field] public TabDefinition[] AvailableTabs { get; private set; } = [];
}

public sealed class TabDefinition
{
    [Field] public string tabName = "";
    [Field] public Node? tabPrefab;
    [Field] public SubTabDefinition[] subTabs = [];
}

public sealed class SubTabDefinition
{
    [Field] public string subTabName = "";
    [Field] public TabType tabType;
}
