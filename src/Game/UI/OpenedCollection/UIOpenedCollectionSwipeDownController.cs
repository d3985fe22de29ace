using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Watches how far an opened collection is scrolled. At 1, its top, a swipe down goes on as a pull at the whole sheet.</summary>
public sealed class UIOpenedCollectionSwipeDownController : OrvaneSceneObject
{
    [Field] private ScrollView scrollRect = null!;

    [Field] public Node? Bg { get; private set; }
    [Field] public Node? Animation { get; private set; }

    public float ScrollPosition { get; private set; }

    protected override void OnUpdate() => ScrollPosition = scrollRect.VerticalPosition;
}
