using System.Numerics;
using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>Lets the light on a stitched picture move with the device.</summary>
public class ArtCoverDirectionalLightEffect : OrvaneSceneObject
{
    private const string LIGHT_POSITION_KEY = "_Light_Position";

    [Field] protected float _neutralAzimuthDeg;
    [Field] protected float _neutralElevationDeg;
    [Field] private float _maxAzimuthDeg = 40;
    [Field] private float _maxElevationDeg = 40;

    /// <summary>0 follows at once; the nearer to 1, the slower.</summary>
    [Field] private float _smoothing;
    private ITiltSource? _tiltSource;
    private Material? _currentMaterial;
    private Vector2 _smoothedAngles;
    private bool _hasSmoothed;

    public void GyroscopeEffectInit()
    {
        // A preview may come for a tile that is never shown, and that does not hear of its end.
        if (_tiltSource is not null || !IsActiveAndEnabled) return;

        using (var factory = CreateUseCase<ITiltSourceFactory>()) _tiltSource = factory.Create();
        _tiltSource.TiltChanged += CreateHandler<Vector2>(OnTiltChanged);
        _tiltSource.Activate();
        (_smoothedAngles, _hasSmoothed) = (new Vector2(_neutralAzimuthDeg, _neutralElevationDeg), false);
        ApplyToMaterial();
    }

    public void SetMaterial(Material? material)
    {
        _currentMaterial = material;
        ApplyToMaterial();
    }

    protected override void OnWake()
    {
        base.OnWake();
        GyroscopeEffectInit();
    }

    protected override void OnDispose()
    {
        _tiltSource?.Dispose();
        _tiltSource = null;
        base.OnDispose();
    }

    private void OnTiltChanged(Vector2 tilt)
    {
        if (_currentMaterial == null) return;

        var target = new Vector2(_neutralAzimuthDeg + tilt.X * _maxAzimuthDeg, _neutralElevationDeg + tilt.Y * _maxElevationDeg);
        var angles = _hasSmoothed ? Vector2.Lerp(_smoothedAngles, target, Math.Clamp(1 - _smoothing, 0, 1)) : target;
        // The tilt comes back to the middle for minutes, and each step draws all covers anew: only those that are seen count.
        if (_hasSmoothed && Vector2.DistanceSquared(target, _smoothedAngles) < 0.25f) return;

        (_smoothedAngles, _hasSmoothed) = (angles, true);
        ApplyToMaterial();
    }

    private static bool IsValidVector(Vector4 vector) => float.IsFinite(Vector4.Sum(vector));

    private void ApplyToMaterial()
    {
        if (_currentMaterial == null || !_currentMaterial.HasProperty(LIGHT_POSITION_KEY)) return;

        var (azimuth, elevation) = (float.DegreesToRadians(_smoothedAngles.X), float.DegreesToRadians(_smoothedAngles.Y));
        var direction = new Vector4(MathF.Sin(azimuth) * MathF.Cos(elevation), MathF.Sin(elevation), MathF.Cos(azimuth) * MathF.Cos(elevation), 0);
        if (IsValidVector(direction)) _currentMaterial.SetVector(LIGHT_POSITION_KEY, direction);
    }
}
