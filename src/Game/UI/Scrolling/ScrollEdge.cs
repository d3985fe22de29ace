using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Shows the soft upper edge of a list once something lies above it.</summary>
public sealed class ScrollEdge : Behaviour
{
    [Field] private ScrollView scroll = null!;

    protected override void OnLateUpdate()
    {
        var hidden = (1 - scroll.VerticalPosition) * scroll.Overflow.Y;
        Node.Get<Group>()!.Alpha = Math.Clamp(hidden / Rectangle.Height, 0, 1);
    }
}
