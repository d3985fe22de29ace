using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>From too high up nothing can be painted.</summary>
public interface ICameraLimits
{
    bool IsColoringAllowed();

    float GetCameraHeightColoringLimit();
}

/// <inheritdoc cref="ICameraLimits"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class CameraLimitsProvider : OrvaneObject, ICameraLimits
{
    private const float MAX_CAMERA_HEIGHT_COLORING_LIMIT = 70;

    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;

    public bool IsColoringAllowed() => _cameraManipulator.GetPosition().h <= MAX_CAMERA_HEIGHT_COLORING_LIMIT;

    public float GetCameraHeightColoringLimit() => MAX_CAMERA_HEIGHT_COLORING_LIMIT;
}
