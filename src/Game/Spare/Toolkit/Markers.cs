using Orvane.Engine;

namespace Orvane.Toolkit;

public sealed class HiddenItem : OrvaneSceneObject;

public sealed class DebugUIButton : OrvaneSceneObject;

/// <summary>Shows the look of ordinary days in place of that of a sale.</summary>
public sealed class SaleItems : OrvaneSceneObject
{
    [Field] private List<Node> saleItems = [];
    [Field] private List<Node> notSaleItems = [];

    protected override void OnWake()
    {
        base.OnWake();
        saleItems.SetActive(false);
        notSaleItems.SetActive(true);
    }
}
