using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>From too high up nothing can be painted. On a glide the place counts where it leads: a player clicks before it is over.</summary>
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

    [Inject] private readonly IGridPaintingPanningLimits _panningLimits = null!;

    public bool IsColoringAllowed() => _panningLimits.HeightAhead <= MAX_CAMERA_HEIGHT_COLORING_LIMIT;

    public float GetCameraHeightColoringLimit() => MAX_CAMERA_HEIGHT_COLORING_LIMIT;
}
