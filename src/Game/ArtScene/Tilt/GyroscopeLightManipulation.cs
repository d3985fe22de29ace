using System.Numerics;
using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>Tilts the lights of a board with the device.</summary>
public interface IGyroscopeLightManipulation : IDisposable
{
    void Enable();
    void Disable();
}

/// <inheritdoc cref="IGyroscopeLightManipulation"/>
[AutoRegisterUseCase]
public class GyroscopeLightManipulation : OrvaneUseCase, IGyroscopeLightManipulation
{
    private const float MAX_ANGLE = 40;
    private const float MAX_INPUT_SCALE_RANGE = 1.2f;
    private const float FollowPerSecond = 20;

    [Inject] private readonly IGameplayGyroscopeEvents _gameplayGyroscopeEvents = null!;
    [Inject] private readonly IGameplayLightManipulator _lightManipulator = null!;
    private bool _isEnabled;

    public GyroscopeLightManipulation() => _gameplayGyroscopeEvents.OnGyroGravityChanged += CreateHandler<Vector3>(OnGyroGravityChanged);

    public void Enable() => _isEnabled = true;
    public void Disable() => _isEnabled = false;

    private void OnGyroGravityChanged(Vector3 gravity)
    {
        if (!_isEnabled) return;

        var tilt = Turns.FromAngles(new Vector3(-AngleOf(gravity.Y), AngleOf(gravity.X), 0));
        var share = Math.Min(GameTime.Delta * FollowPerSecond, 1);
        _lightManipulator.Rotate(Follow(_lightManipulator.GetRotation(), _lightManipulator.GetInitialRotation() * tilt, share));
        _lightManipulator.RotateSecond(Follow(_lightManipulator.GetSecondRotation(), _lightManipulator.GetInitialSecondRotation() * tilt, share));
    }

    // Rounding would turn a light that has arrived a little in each frame, and the whole board would be drawn anew for ever.
    private static Quaternion Follow(Quaternion light, Quaternion goal, float share) =>
        Math.Abs(Quaternion.Dot(light, goal)) > 0.999999f ? light : Quaternion.Lerp(light, goal, share);

    private static float AngleOf(float gravity) => MAX_ANGLE * Math.Clamp(gravity / MAX_INPUT_SCALE_RANGE, -1, 1);
}
