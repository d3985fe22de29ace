using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Slides something aside and fades the button in where it was. The button takes presses only while it is fully there.</summary>
public sealed class BackButtonAnimator
{
    private readonly Tween _sequenceAnimation;

    public BackButtonAnimator(Rectangle stats, float duration, float offset, float delayBeforeAlpha, Group button)
    {
        var slide = stats.TweenAnchoredPosition(stats.AnchoredPosition + new Vector2(offset, 0), duration);
        var fade = Tween.To(() => button.Alpha, alpha => button.SetAlphaAndClickable(alpha), 1, duration - delayBeforeAlpha);
        _sequenceAnimation = new Sequence().Join(slide.Ease(Easing.InOutSine)).Insert(delayBeforeAlpha, fade.Ease(Easing.InOutSine)).Keep();
        _sequenceAnimation.Pause();
    }

    public void PlayForward() => _sequenceAnimation.Play();
    public void PlayBackward() => _sequenceAnimation.PlayBackwards();
    public void Kill() => _sequenceAnimation.Kill();
}
