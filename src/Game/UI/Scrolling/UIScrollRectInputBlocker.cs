using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Decides at each press whether it is meant for the list, or for something that lies above it.</summary>
[UpdateOrder(-1)]
public sealed class UIScrollRectInputBlocker : OrvaneSceneObject
{
    /// <summary>Graphics that take a press for the list, also through their own children.</summary>
    [Field] private List<Node> scrollRectInputCatchers = [];

    private readonly List<Hit> hits = [];
    private bool _shouldBlockInput;

    public bool IsScrollingPossible => !_shouldBlockInput;

    // A press that began before the list was there is another's.
    protected override void OnEnabled() => _shouldBlockInput = Input.IsPointerHeld;

    protected override void OnUpdate()
    {
        if (!Input.PointerWentDown) return;

        // The hits are those of all canvases, so popups and other layers of the menu stand before the catcher.
        HitTest.At(Input.Touches[0].Position, hits);
        if (hits.Count > 0) _shouldBlockInput = !scrollRectInputCatchers.Exists(Accepts);
    }

    private static bool LiesIn(Node? node, Node outer) => node is not null && (node == outer || LiesIn(node.Parent, outer));

    private bool Accepts(Node catcher)
    {
        foreach (var hit in hits)
        {
            if (hit.Node == catcher) return true;
            if (!LiesIn(hit.Node, catcher)) return false;
        }

        return false;
    }
}
