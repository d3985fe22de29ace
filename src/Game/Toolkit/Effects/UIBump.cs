using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lets an element of the interface jump for a moment, such as a counter that has grown.</summary>
public class UIBump : Singleton<UIBump>
{
    [Field] private float duration = 0.3f;
    [Field] private Curve curve = new();

    private List<Rectangle> _animatedTargets = [];

    public new void Initialize() => _animatedTargets = [];

    /// <param name="min">Where it ends, so the scale that the target has in its template.</param>
    public async Task Bump(Rectangle target, Vector3 min, Vector3 max, CancellationToken? cancellationToken = null)
    {
        _animatedTargets.Add(target);
        try
        {
            for (var phase = 0f; phase < 1; phase += GameTime.Delta / duration)
            {
                Scale(target, min, max, phase);
                await Async.Yield(cancellationToken);
            }
        }
        finally
        {
            Scale(target, min, max, 1);
            _animatedTargets.Remove(target);
        }
    }

    public bool IsAnimate(Rectangle target) => _animatedTargets.Contains(target);

    /// <summary>The curve may leave 0 to 1, and then the scale goes beyond the two.</summary>
    public void Scale(Rectangle target, Vector3 min, Vector3 max, float phase)
    {
        if (target != null) target.Node.LocalScale = min + (max - min) * curve.Evaluate(phase);
    }
}
