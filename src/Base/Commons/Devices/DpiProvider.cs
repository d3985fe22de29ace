using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>The density of the screen, by which thresholds of the input are measured.</summary>
public static class DpiProvider
{
    public const float REFERENCE_DPI = 500;

    public static float GetReferenceDPI() => REFERENCE_DPI;

    public static float GetHorizontalDPI() => Screen.HorizontalDpi;
}
