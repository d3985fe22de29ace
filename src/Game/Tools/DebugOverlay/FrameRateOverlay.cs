/*
 * Counts frames and their unscaled time until at least a second has passed, then shows the average
 * and starts anew.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>Shows the frames of the last second.</summary>
public sealed class FrameRateOverlay : Behaviour
{
    [Field] private Text label = null!;

    private int frames;
    private float seconds;

    protected override void OnUpdate()
    {
        frames++;
        seconds += GameTime.UnscaledDelta;
        if (seconds < 1) return;

        // Divides by the time really counted: 60 frames in 1.2 seconds show 50 fps.
        label.Content = $"{frames / seconds:0} fps";
        (frames, seconds) = (0, 0);
    }
}
