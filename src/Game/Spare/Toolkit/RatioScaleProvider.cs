namespace Orvane.Toolkit;

public static class RatioScaleProvider
{
    /// <summary>How much wider the screen is than the design, at the same height.</summary>
    public static float GetCurrentScale(float designWidth, float designHeight) =>
        designHeight / designWidth * (Engine.Screen.Width / (float)Engine.Screen.Height);
}
