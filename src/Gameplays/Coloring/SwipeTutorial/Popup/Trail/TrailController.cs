namespace Orvane.Gameplays.Coloring;

public sealed class TrailController : OrvaneSceneObject
{
    private const float WIDTH_BASE_VALUE = 0.005f;

    [Field] private DrawnTrail _trail = null!;

    public new void Initialize() => SetTrailWidth(GetCalculatedTrailWidth());

    public static float GetCalculatedTrailWidth() => Screen.HorizontalDpi * WIDTH_BASE_VALUE * Math.Max(Screen.PhoneWidth / 1080f * 0.9f, 1);

    public void SetTrailWidth(float width) => _trail.Width = width;

    public void StartDrawing()
    {
        _trail.IsEmitting = false;
        _trail.Clear();
        _trail.IsEmitting = true;
    }

    public void ClearTrail() => _trail.Clear();

    public void SetColor(Color color) => _trail.Color = color;
}
