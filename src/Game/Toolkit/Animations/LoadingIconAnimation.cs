/*
 * Runs a wave through the circles with two sequences for each: a paused endless loop, and a
 * starter that plays it after the circle's own delay. With noAutoStart the owner calls
 * RunAnimation and StopAnimation in pairs; without it both do nothing, and the wave lasts from
 * waking to destruction.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lets circles swell one after another, for as long as somebody waits.</summary>
public sealed class LoadingIconAnimation : OrvaneSceneObject
{
    [Field] private List<Rectangle> circles = [];
    [Field] private float maxScaleValue = 1.35f;
    [Field] private float scaleUpDuration = 0.25f;
    [Field] private float minScaleValue = 1;
    [Field] private float scaleDownDuration = 0.25f;

    /// <summary>The owner says when it runs.</summary>
    [Field] private bool noAutoStart;

    private readonly List<Sequence> sequences = [];

    public void RunAnimation()
    {
        if (noAutoStart) StartAnimation();
    }

    public void StopAnimation()
    {
        if (!noAutoStart) return;

        KillSequences();
        // A killed sequence may leave its circle half swollen.
        foreach (var circle in circles) circle.Node.LocalScale = Vector3.One;
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (!noAutoStart) StartAnimation();
    }

    protected override void OnDestroyed()
    {
        KillSequences();
        base.OnDestroyed();
    }

    private void StartAnimation()
    {
        for (var i = 0; i < circles.Count; i++)
        {
            var circle = circles[i].Node;
            var loop = new Sequence();
            // The interval makes a whole loop last scaleUpDuration times the number of circles,
            // which keeps the wave in step: with 3 circles and the default times, 0.25 + 0.25 +
            // 0.25 makes 0.75 s.
            loop.Append(circle.TweenScale(maxScaleValue, scaleUpDuration).Ease(Easing.InOutSine))
                .Append(circle.TweenScale(minScaleValue, scaleDownDuration).Ease(Easing.InOutSine))
                .AppendInterval(scaleUpDuration * (circles.Count - 1) - scaleDownDuration)
                .Loop(-1).Keep().For(circle).Pause();
            sequences.Add(loop);

            var starter = new Sequence();
            starter.AppendInterval(scaleUpDuration * i).For(circle).OnEnd(loop.Play);
            // Kept as well, so that a kill also stops a starter that is still waiting to play its
            // loop.
            sequences.Add(starter);
        }
    }

    private void KillSequences()
    {
        foreach (var sequence in sequences) sequence.Kill();
        sequences.Clear();
    }
}
