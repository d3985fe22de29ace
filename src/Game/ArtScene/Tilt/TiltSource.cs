using System.Numerics;
using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>How far the player tilts the device, each way from -1 to 1.</summary>
public interface ITiltSource : IDisposable
{
    OrvaneEventSource<Vector2> TiltChanged { get; set; }

    /// <summary>Begins to tell.</summary>
    void Activate();
}

public interface ITiltSourceFactory : IDisposable
{
    ITiltSource Create();
}

/// <inheritdoc cref="ITiltSourceFactory"/>
[AutoRegisterUseCase]
public class TiltSourceFactory : OrvaneUseCase, ITiltSourceFactory
{
    [Inject] private readonly InputCapabilitiesConfig _inputCapabilitiesConfig;

    public ITiltSource Create() => UsingObjectScope<ITiltSource>(() => _inputCapabilitiesConfig.SupportsGyroscope ? new GyroTiltSource() : new MouseTiltSource());
}

/// <summary>Follows changes: a device that is held still at an angle comes back to the middle.</summary>
public class GyroTiltSource : OrvaneObject, ITiltSource
{
    private const float SaturationGravity = 0.18f;
    private const float ReferenceFollowPerSecond = 0.1f;

    private Vector2 _reference;
    private bool _hasReference;
    private double _lastSampleTime;

    public OrvaneEventSource<Vector2> TiltChanged { get; set; } = new();

    public void Activate() => GetDependency<IGameplayGyroscopeEvents>().OnGyroGravityChanged += CreateHandler<Vector3>(OnGravityChanged);

    private void OnGravityChanged(Vector3 gravity)
    {
        var (held, now) = (new Vector2(gravity.X, gravity.Y), GameTime.SinceProcessStart);
        if (!_hasReference) (_reference, _lastSampleTime, _hasReference) = (held, now, true);

        TiltChanged.Invoke(Vector2.Clamp((held - _reference) / SaturationGravity, -Vector2.One, Vector2.One));
        var seconds = Math.Max(now - _lastSampleTime, 0);
        _lastSampleTime = now;
        _reference += (held - _reference) * (float)(1 - Math.Exp(-ReferenceFollowPerSecond * seconds));
    }
}

/// <summary>Takes the place of the pointer on the screen for the tilt.</summary>
public class MouseTiltSource : OrvaneObject, ITiltSource
{
    private const float ResponseHalfRange = 0.2f;

    [Inject] private readonly IApplicationEvents _applicationEvents = null!;

    public OrvaneEventSource<Vector2> TiltChanged { get; set; } = new();

    public void Activate() => _applicationEvents.OnUpdated += CreateHandler(() => TiltChanged.Invoke(
        Vector2.Clamp((Input.PointerPosition / Screen.Size - new Vector2(0.5f)) / ResponseHalfRange, -Vector2.One, Vector2.One)));
}
