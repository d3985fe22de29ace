using Orvane.Engine;

namespace Orvane.MultiMetaGame;

/// <summary>A short pulse of a badge.</summary>
public sealed class BadgeBumpAnimation : OrvaneSceneObject
{
    public void RunAnimation(Action onComplete) =>
        Node.TweenScale(Node.LocalScale * 1.15f, 0.15f).Ease(Easing.InOutQuart).Loop(2, Repeat.Yoyo).OnEnd(onComplete);
}
