using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Shows a mouse in place of a hand to whoever plays with one.</summary>
public sealed class MousePicture : Behaviour
{
    [Field] private Sprite mouse = null!;
    private Image image = null!;
    private Sprite? hand;

    protected override void OnWake()
    {
        image = Node.Get<Image>()!;
        hand = image.Sprite;
    }

    protected override void OnEnabled() => image.Sprite = Input.IsMouse ? mouse : hand;
}
