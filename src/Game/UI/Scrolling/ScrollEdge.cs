using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Shows the soft upper edge of a list once something lies above it.</summary>
public sealed class ScrollEdge : Behaviour
{
    /// <summary>None where the edge is drawn alone, as a part to look at.</summary>
    [Field] private ScrollView? scroll;

    protected override void OnLateUpdate()
    {
        if (scroll == null) return;

        var hidden = (1 - scroll.VerticalPosition) * scroll.Overflow.Y;
        Node.Get<Group>()!.Alpha = Math.Clamp(hidden / Rectangle.Height, 0, 1);
    }
}
