using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Shows where a tween is at five moments of its way, and sends a ball along.</summary>
internal sealed class Moments : Behaviour
{
    private const int Count = 5;

    [Field] private Easing easing;

    protected override void OnStart()
    {
        for (var moment = 0; moment < Count; moment++)
        {
            var ball = Make(48, Theme.Get("FillBar") with { A = 0.2f + 0.2f * moment / Count });
            var tween = Along(ball);
            tween.Pause();
            tween.Show(moment / (Count - 1f));
        }

        var live = Make(60, Theme.Get("FillBar"));
        Along(live).Loop(-1, Repeat.Yoyo);
    }

    private Tween Along(Rectangle ball) => Tween.To(() => ball.AnchorMin.X, share =>
    {
        ball.AnchorMin = new Vector2(share, 0.5f);
        ball.AnchorMax = new Vector2(share, 0.5f);
    }, 1, 1.6f).From(0).Ease(easing).For(ball);

    private Rectangle Make(float size, Color color)
    {
        var node = new Node("Ball");
        node.SetParent(Node, keepWorldPlacement: false);
        var rectangle = node.Add<Rectangle>();
        rectangle.SizeDelta = new Vector2(size);
        var image = node.Add<Image>();
        (image.Sprite, image.Kind, image.Color) = (ShapeSprites.Find("Shapes/Round30"), ImageKind.Sliced, color);
        return rectangle;
    }
}
