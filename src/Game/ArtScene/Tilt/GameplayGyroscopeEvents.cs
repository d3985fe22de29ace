using System.Numerics;

namespace Orvane.ArtScene;

/// <summary>How the device is held, once a frame.</summary>
public interface IGameplayGyroscopeEvents
{
    OrvaneEventSource<Quaternion> OnGyroAttitudeChanged { get; set; }
    OrvaneEventSource<Vector3> OnGyroGravityChanged { get; set; }
    OrvaneEventSource<Vector3> OnRotationRateChanged { get; set; }
    OrvaneEventSource<Vector3> OnRotationRateUmbiasedChanged { get; set; }
    OrvaneEventSource<Vector3> OnUserAccelerationChanged { get; set; }
}

/// <inheritdoc cref="IGameplayGyroscopeEvents"/>
[AutoRegister]
public class GameplayGyroscopeEvents : OrvaneObject, IGameplayGyroscopeEvents
{
    [Inject] private readonly IApplicationEvents _applicationEvents = null!;

    public GameplayGyroscopeEvents() => _applicationEvents.OnUpdated += CreateHandler(Raise);

    public OrvaneEventSource<Quaternion> OnGyroAttitudeChanged { get; set; } = new();
    public OrvaneEventSource<Vector3> OnGyroGravityChanged { get; set; } = new();
    public OrvaneEventSource<Vector3> OnRotationRateChanged { get; set; } = new();
    public OrvaneEventSource<Vector3> OnRotationRateUmbiasedChanged { get; set; } = new();
    public OrvaneEventSource<Vector3> OnUserAccelerationChanged { get; set; } = new();

    private void Raise()
    {
        OnGyroAttitudeChanged.Invoke(Engine.Tilt.Attitude);
        OnGyroGravityChanged.Invoke(Engine.Tilt.Gravity);
        OnRotationRateChanged.Invoke(Engine.Tilt.RotationRate);
        OnRotationRateUmbiasedChanged.Invoke(Engine.Tilt.RotationRate);
        OnUserAccelerationChanged.Invoke(Engine.Tilt.Acceleration);
    }
}
