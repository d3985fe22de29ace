namespace Orvane.Toolkit;

/// <summary>How far a finger moves, on this screen, before it drags.</summary>
public interface IAdaptingEventSystemDragThreshold
{
    void SetupEventSystem();

    /// <summary>In pixels.</summary>
    float GetThreshold();
}
