using System.Numerics;
using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Content;

/// <summary>Lets the light on a picture of diamonds move with the device and with its place on the screen.</summary>
public sealed class ArtGyroscopeEffect : OrvaneSceneObject
{
    private const string LightPosition = "_Light_Position";
    private const string ScreenPosition = "_Screen_Position";

    /// <summary>Gravity along one side that counts as full tilt.</summary>
    private const float MAX_INPUT_SCALE_RANGE = 1.2f;

    [Field] private Curve _animationGyroX = Curve.Linear(0.3f, -0.5f, 0.7f, 1.5f);
    [Field] private Curve _animationGyroY = Curve.EaseInOut(0.2f, -0.1f, 0.8f, 1.1f);
    [Field] private float zValue = 3.5f;
    [Field] private Material? _currentMaterial;
    private Rectangle? _rectangle;
    private Vector2 _light;
    private float _height;

    public void GyroscopeEffectInit() => _rectangle = Node.Rectangle;

    public void SetMaterial(Material? material)
    {
        _currentMaterial = material;
        Apply();
    }

    protected override void OnStart() => Orl.Get<IGameplayGyroscopeEvents>()!.OnGyroGravityChanged += CreateHandler<Vector3>(OnGravityChanged);

    private void OnGravityChanged(Vector3 gravity)
    {
        if (_currentMaterial == null || _rectangle is null) return;

        var light = new Vector2(SafeEvaluate(_animationGyroX, ToShare(gravity.X)), SafeEvaluate(_animationGyroY, ToShare(gravity.Y) + 0.2f));
        var height = GetNormalizedScreenPosition(_rectangle).Y;
        if (!float.IsFinite(light.X + light.Y + height) || (light == _light && height == _height)) return;

        (_light, _height) = (light, height);
        Apply();
    }

    private static float SafeEvaluate(Curve curve, float time) => curve.Evaluate(time) is var value && float.IsFinite(value) ? value : 0;

    private static Vector2 GetNormalizedScreenPosition(Rectangle rectangle) =>
        new(rectangle.WorldBounds.Center.X / Screen.Width, rectangle.WorldBounds.Center.Y / Screen.Height);

    private static float ToShare(float gravity) => (Math.Clamp(gravity / MAX_INPUT_SCALE_RANGE, -1, 1) + 1) / 2;

    private void Apply()
    {
        if (_currentMaterial == null) return;

        if (_currentMaterial.HasProperty(LightPosition)) _currentMaterial.SetVector(LightPosition, new Vector4(_light, zValue, 0));
        if (_currentMaterial.HasProperty(ScreenPosition)) _currentMaterial.SetVector(ScreenPosition, new Vector4(0.5f, _height, 0, 0));
    }
}
