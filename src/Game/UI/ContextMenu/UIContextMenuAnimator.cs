using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Turns three lines into a cross, and back.</summary>
public sealed class UIContextMenuAnimator : OrvaneSceneObject
{
    public sealed class MovingLine
    {
        [Field] public Node imageTransform = null!;
        [Field] public Node startTransform = null!;
        [Field] public Node endTransform = null!;

        public void Show(float phase)
        {
            imageTransform.LocalPosition = Vector3.Lerp(startTransform.LocalPosition, endTransform.LocalPosition, phase);
            imageTransform.LocalRotation = Quaternion.Slerp(startTransform.LocalRotation, endTransform.LocalRotation, phase);
        }
    }

    public sealed class FadingLine
    {
        [Field] public Group image = null!;
        [Field] public float startAlpha = 1;
        [Field] public float endAlpha;
    }

    [Field] private MovingLine topLine = new();
    [Field] private MovingLine bottomLine = new();
    [Field] private FadingLine middleLine = new();
    [Field] private float animationDuration = 1;

    private float phase;

    public new void Initialize() => Show(0);

    public void PlayOpeningAnimation() => MoveTo(1);

    public void PlayClosingAnimation() => MoveTo(0);

    private void MoveTo(float end)
    {
        if (this == null) return;

        Tween.KillAll(this);
        Tween.To(() => phase, Show, end, animationDuration).For(this);
    }

    private void Show(float newPhase)
    {
        phase = newPhase;
        topLine.Show(phase);
        bottomLine.Show(phase);
        middleLine.image.Alpha = float.Lerp(middleLine.startAlpha, middleLine.endAlpha, phase);
    }
}
