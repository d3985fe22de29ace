using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>Counts down to the end of the program, so that the cloud has time to hear of what was wiped.</summary>
public sealed class DebugConsoleCloseAfterTimer : OrvaneSceneObject
{
    [Field] private Text timer = null!;
    [Field] private Node holder = null!;

    public void QuitAfter(int delay)
    {
        holder.SetActive(true);
        Async.Run(() => QuitAfterDelay(delay));
    }

    public async Task QuitAfterDelay(int delay)
    {
        for (var left = delay; left >= 0; left--)
        {
            timer.Content = left.ToString(CultureInfo.InvariantCulture);
            await Async.Delay(1);
        }
        SystemActions.Quit();
    }
}
