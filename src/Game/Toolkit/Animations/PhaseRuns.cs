using Orvane.Engine;

namespace Orvane.Toolkit;

public static class PhaseRuns
{
    /// <summary>Shows a phase in each frame, from 0 at once to exactly 1 after the given seconds.</summary>
    public static async Task RunPhases(this IOrvaneAsync async, float seconds, Action<float> show)
    {
        for (var phase = 0f; phase < 1; phase += GameTime.Delta / seconds)
        {
            show(phase);
            await async.DelayFrame();
        }

        show(1);
    }
}
