using Orvane.Engine;

namespace Orvane.UI.LayoutSystem;

/// <summary>For trying a layout by hand: adds one of its templates at each press of a button.</summary>
public sealed class LayoutsTester : OrvaneSceneObject
{
    [Field] private LayoutContainer layout = null!;
    [Field] private List<Node> scrollElements = [];

    public void AddElementToLayout() => layout.AddChild(Chance.Shared.Of(scrollElements).Copy(Node).Get<LayoutElement>());
}
