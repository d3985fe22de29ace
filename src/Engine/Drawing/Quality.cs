namespace Orvane.Engine.Drawing;

/// <summary>How much work the drawing may take.</summary>
public static class Quality
{
    private static float renderScale = 1;

    /// <summary>The chosen level: 0 low, 1 middle, 2 high.</summary>
    public static int Level { get; set => field = Math.Clamp(value, 0, 2); } = 2;

    /// <summary>Pixels drawn by cameras for one of the window, along each side.</summary>
    public static float RenderScale
    {
        get => renderScale;
        set
        {
            if (value is < 0.1f or > 2f) Log.Warning($"A render scale of {value} is out of reach: it goes from 0.1 to 2.");
            renderScale = Math.Clamp(value, 0.1f, 2);
        }
    }
}
