using Orvane.Engine;

namespace Orvane.UI;

public sealed class HeaderElementDefinition
{
    [Field] public HeaderUIElementsType HeaderUIElementsType { get; private set; }
    [Field] public Node Prefab { get; private set; } = null!;
}

/// <summary>The templates of what can stand in the header.</summary>
public sealed class HeaderElementDefinitionDB : DataAsset
{
    [Field] private List<HeaderElementDefinition> _headerElements = [];

    public static HeaderElementDefinitionDB Load() => Assets.Need<HeaderElementDefinitionDB>("HeaderElementDefinitionDB");

    public Node? GetPrefabForElement(HeaderUIElementsType type) => _headerElements.Find(element => element.HeaderUIElementsType == type)?.Prefab;
}

/// <summary>Puts elements into one side of the header.</summary>
public sealed class HeaderElementSpawner
{
    private readonly HeaderElementDefinitionDB _headerBarUIElementsDB = HeaderElementDefinitionDB.Load();

    public Dictionary<HeaderUIElementsType, Node> SpawnElements(IEnumerable<HeaderUIElementsType> types, Node parent)
    {
        var elements = new Dictionary<HeaderUIElementsType, Node>();
        var views = Orl.Get<IViewProvider>()!;
        foreach (var type in types)
        {
            if (!elements.ContainsKey(type) && _headerBarUIElementsDB.GetPrefabForElement(type) is { } prefab) elements[type] = views.Get(parent, prefab);
            else OVL.Error($"The header element {type} is named twice or has no template.");
        }

        return elements;
    }
}
