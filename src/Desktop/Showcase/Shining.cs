using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Lets light run across its image every three seconds.</summary>
internal sealed class Shining : Behaviour
{
    protected override void OnEnabled()
    {
        var material = Get<Image>()!.Material!;
        Tween.To(() => 0f, phase => material.SetFloat("_MovingFlashPhase", Math.Min(1, phase)), 3f, 3).Ease(Easing.Linear).Loop(-1).For(this);
    }

    protected override void OnDisabled() => Tween.KillAll(this);
}
