namespace Orvane.Gameplays.Coloring;

/// <summary>The brush with its way over the screen.</summary>
public sealed class ApplePenData : BasePenData
{
    public Vector2 touchPositionScreen { get; set; }
    public Vector2 startTouchPositionScreen { get; set; }
    public Vector2 prevTouchPositionScreen { get; set; }

    /// <summary>How flat the pen lies, from 0 to 1.</summary>
    public float frameClampedAttitude { get; set; }
}
