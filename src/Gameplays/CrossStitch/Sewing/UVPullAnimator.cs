/*
 * Moves the "_VOffset" of a material from a start to a target value over a set time. Initialize
 * sets or restarts the run, and the owner then calls Tick with the time passed until IsComplete is
 * true.
 */
namespace Orvane.Gameplays.CrossStitch;

/// <summary>Draws the twist along a thread: first at an even pace, then ever slower.</summary>
public sealed class UVPullAnimator
{
    private static readonly int _vOffsetId = Shader.PropertyId("_VOffset");

    private Material? _mat;
    private float _startV;
    private float _targetV;
    private float _phaseAEndV;
    private float _durationA;
    private float _durationB;
    private float _elapsed;

    public bool IsComplete { get; private set; }

    public void Initialize(Material material, float totalDuration, float subPhaseARatio, float startV, float targetV)
    {
        var even = Math.Clamp(subPhaseARatio, 0, 1);
        _mat = material;
        _startV = startV;
        _targetV = targetV;
        // With a ratio of 0.6, 2 seconds and a way from 0 to 1, the even phase reaches 0.6 after
        // 1.2 seconds, and the slowing one covers the rest in 0.8.
        _phaseAEndV = float.Lerp(startV, targetV, even);
        // Tick divides by this, so it must not be zero even with a ratio of 0.
        _durationA = Math.Max(even * totalDuration, 0.001f);
        (_durationB, _elapsed, IsComplete) = (Math.Max(totalDuration - _durationA, 0), 0, false);
    }

    public void Tick(float deltaTime)
    {
        if (IsComplete || _mat is null) return;
        _elapsed += deltaTime;
        if (_elapsed <= _durationA)
        {
            _mat.SetFloat(_vOffsetId, float.Lerp(_startV, _phaseAEndV, _elapsed / _durationA));
            return;
        }

        // A second phase under a millisecond counts as done at once, which also avoids a division
        // by zero.
        var share = _durationB < 0.001f ? 1 : Math.Min((_elapsed - _durationA) / _durationB, 1);
        _mat.SetFloat(_vOffsetId, float.Lerp(_phaseAEndV, _targetV, Easing.OutQuad.Apply(share)));
        IsComplete = share >= 1;
    }
}
