/*
 * Scales a number's node up and back along a curve, moved by one in Z meanwhile. Initialize must
 * come first, after the node has its place, because it notes the scale and Z that StopBouncing
 * restores.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Lets a number jump before the others.</summary>
public sealed class NumberBounce : OrvaneSceneObject
{
    [Field] private Curve bounceCurve = new(new CurveKey(0, 0), new CurveKey(0.5f, 1), new CurveKey(1, 0));
    [Field] private float duration = 0.3f;
    private NumberButtonsSizeAdjuster sizeAdjuster = null!;
    private Vector3 _defaultScale = Vector3.One;
    private float _oldZPosition;

    public void Initialize(float defaultScale, NumberButtonsSizeAdjuster sizeAdjuster)
    {
        (_defaultScale, this.sizeAdjuster) = (Vector3.One * defaultScale, sizeAdjuster);
        _oldZPosition = Node.Position.Z;
    }

    public void Bounce()
    {
        // Ends a running bounce first; otherwise two animations would write the scale in turn.
        StopBouncing();
        Async.Run(Animate);
        Node.Position = Node.Position with { Z = _oldZPosition - 1 };
    }

    public void StopBouncing()
    {
        Async.CancelAll();
        Node.LocalScale = _defaultScale;
        Node.Position = Node.Position with { Z = _oldZPosition };
    }

    private async Task Animate()
    {
        // At least a tenth larger than usual: scale 2 grows to 2.2 at radius 1, but to 70 at
        // radius 35.
        var big = Vector3.Max(_defaultScale * sizeAdjuster.CurrentRadius, new Vector3(_defaultScale.X * 1.1f));
        for (var phase = 0f; phase <= 1;)
        {
            // Phase advances before the curve is read, so the last pass is at 1 or beyond, where
            // the default curve ends at the usual scale.
            phase += GameTime.Delta / duration;
            Node.LocalScale = Vector3.Lerp(_defaultScale, big, Math.Clamp(bounceCurve.Evaluate(phase), 0, 1));
            await Async.DelayFrame();
        }
    }
}
