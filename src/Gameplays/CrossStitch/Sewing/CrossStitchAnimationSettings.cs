namespace Orvane.Gameplays.CrossStitch;

/// <summary>How a stitch is sewn. Times are seconds; what "starts" does so at that share of a thread's way.</summary>
public sealed class CrossStitchAnimationSettings : DataAsset
{
    [Field] public float meshAnimDuration = 0.4f;
    [Field] public float pauseDuration = 0.15f;
    [Field] public float uvPullStartAtMeshProgress = 0.5f;
    [Field] public float uvPullAmount = 2;
    [Field] public float uvPullTotalDuration = 0.3f;

    /// <summary>The share of the pull that runs at an even pace.</summary>
    [Field] public float uvPullSubPhaseARatio = 0.4f;

    [Field] public float overallSpeedMultiplier = 1;

    /// <summary>How much faster a stitch gets with each newer one.</summary>
    [Field] public float concurrentSpeedRatio = 1.5f;

    [Field] public int maxConcurrent = 8;
    [Field] public float dispThicknessAnimStart = 0.8f;
    [Field] public Vector3 positionOffsetRange = new(0.02f, 0, 0.02f);

    /// <summary>In degrees.</summary>
    [Field] public Vector3 rotationOffsetRange = new(0, 5, 0);

    [Field] public float rotationAnimStart = 0.7f;
    [Field] public Curve globalTimingCurve = Curve.Linear();
    [Field] public float tangentWeight = 0.5f;
}
