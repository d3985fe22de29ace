namespace Orvane.Gameplays.Coloring;

/// <summary>Sizes the brush by the real size of the screen: the same finger covers less of a tablet.</summary>
public sealed class FingerAreaProvider
{
    private const string INPUT_SCALER_KEY = "ColoringFingerAreaProviderInputScaler";
    private const float FakeCameraSize = 60;

    private readonly PrefsValue<float> _inputScaler = new(INPUT_SCALER_KEY, 1);
    private readonly ViewCamera camera;
    private readonly float fingerSizeToScreenRatio;

    public FingerAreaProvider(ViewCamera camera)
    {
        this.camera = camera;
        var side = Screen.PhoneWidth / Screen.Dpi;
        var largeness = Math.Clamp((side - 2) * 0.25f, 0, 1);
        fingerSizeToScreenRatio = 0.1f * (0.7f + 4.3f * largeness) / (side * side);
    }

    /// <param name="fake">At a fixed zoom, for measures that must not depend on the player's.</param>
    public float GetFingerSizeInWorld(bool fake)
    {
        var size = camera.Size;
        if (fake) camera.Size = FakeCameraSize;
        var width = camera.WorldSize().X * Screen.PhoneWidth / Screen.Width;
        camera.Size = size;
        return width * fingerSizeToScreenRatio;
    }

    public FingerArea GetFingerAreaAround(Vector3 screenPosition, Node? target, float scale, BasePenData? penData, bool fake)
    {
        var finger = GetFingerSizeInWorld(fake);
        var place = camera.ScreenToWorld(screenPosition);
        var half = finger * scale * _inputScaler.Value;
        if (penData is not null)
        {
            half = finger * penData.radius;
            place += new Vector3(finger * penData.displacementX, finger * penData.displacementY, 0);
        }

        var corner = new Vector3(place.X - half, place.Y + half, 0);
        var size = new Vector3(2 * half, 2 * half, 0);
        if (target is not null) (corner, size) = (target.FromWorld(corner), target.FromWorld(size));
        return new FingerArea(new Rect(corner.X, -corner.Y, size.X, size.Y));
    }

    public Vector2 GetScreenPositionInTargetSpace(Vector3 screenPosition, Node target)
    {
        var local = target.FromWorld(camera.ScreenToWorld(screenPosition));
        return new Vector2(local.X, local.Y);
    }
}
