namespace Orvane.Gameplays.Coloring;

/// <summary>Lets the picture follow the finger less and less when it is pulled beyond its borders.</summary>
public sealed class MoveByFilter : OrvaneSceneObject
{
    [Field] private Curve scalerCurve = Curve.Linear(0, 1, 1, 0);
    private CameraClamp cameraClamp = null!;

    public void Initialize(CameraClamp cameraClamp) => this.cameraClamp = cameraClamp;

    public Vector2 GetFilteredValue(Vector2 delta)
    {
        var margins = cameraClamp.GetMarginPercent();
        var borders = cameraClamp.ScreenBorderClampPercents;
        return delta * new Vector2(
            delta.X < 0 ? GetScale(margins.X, borders[0]) : GetScale(margins.Y, borders[1]),
            delta.Y > 0 ? GetScale(margins.Z, borders[2]) : GetScale(margins.W, borders[3]));
    }

    private float GetScale(float margin, float border) => scalerCurve.Evaluate(border == 0 ? 0 : Math.Clamp((MathF.Abs(margin) - border) / border, 0, 1));
}
