using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Lets its node do one thing again and again.</summary>
internal sealed class Moving : Behaviour
{
    [Field] private string kind = "";

    protected override void OnStart()
    {
        var image = Get<Image>()!;
        Tween tween = kind switch
        {
            "turn" => Node.TweenTurn(new Vector3(0, 0, -90), 1.2f),
            "grow" => Node.TweenScale(0.6f, 1.2f),
            "colour" => image.TweenColor(Theme.Get("v2_ButtonBackground4__Purple__PurpleDarkMode"), 1.2f),
            _ => image.TweenAlpha(0.2f, 1.2f),
        };
        tween.Ease(Easing.InOutSine).Loop(-1, Repeat.Yoyo);
    }
}
