/*
 * Watches the frame count from a timer and sends "onAppNotResponding" when it stands still too
 * long. Each Watch has its own timer and counters, while the thread name set through a Guard is
 * shared by way of the HangWatchdog that made both. Pausing suspends the count, and disposing the
 * Watch stops the timer.
 */
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Platform.Plugins;

/// <summary>Reports a frame that has taken more than five seconds. With --developer, F9 makes one.</summary>
public sealed class HangWatchdog
{
    private const int HangSeconds = 5;

    private string threadName = "";

    public Watch ANRWatchDog_CreateInstance(Activity activity, string guid, bool areLogsEnabled) => new(this, guid);

    public Guard ANRThreadState_CreateInstance(Activity activity, bool areLogsEnabled) => new(this);

    public sealed class Guard(HangWatchdog watchdog)
    {
        public void ChangeThreadName(string name) => watchdog.threadName = name;

        public void Dispose() { }
    }

    public sealed class Watch : OrvaneObject
    {
        private readonly GameClock clock = GameLoop.Current.Clock;
        private readonly HangWatchdog watchdog;
        private readonly string guid;
        private readonly Timer timer;
        /// <summary>
        /// Set by the pause handler and read on the timer's thread, hence volatile.
        /// </summary>
        private volatile bool isPaused;
        private int lastFrame;
        private int stuckChecks;
        private double stuckSince;

        internal Watch(HangWatchdog watchdog, string guid)
        {
            (this.watchdog, this.guid) = (watchdog, guid);
            var events = GetDependency<IApplicationEvents>();
            // A minimised window has no frames.
            events.OnApplicationPauseChanged += CreateHandler<bool>(paused => isPaused = paused);
            if (Device.IsDeveloper) events.OnUpdated += CreateHandler(HangOnRequest);
            // Runs on a pool thread, as a check within the frame loop would hang along with it.
            timer = new Timer(_ => Check(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
        }

        protected override void OnDispose()
        {
            timer.Dispose();
            base.OnDispose();
        }

        private static void HangOnRequest()
        {
            // Seven seconds, so that the fifth check surely falls within the hang.
            if (Input.WentDown(Key.F9)) Thread.Sleep(TimeSpan.FromSeconds(HangSeconds + 2));
        }

        // Counting checks passes over a machine that slept; asking the clock, over a host whose time is stepped by hand.
        private void Check()
        {
            // A new frame or a pause starts the count afresh. If the last reset was at second 0,
            // the checks at seconds 1 to 5 count up to 5, and the clock then shows about 5
            // seconds, more than the 4 required. Further checks count 6, 7 and so on, so one hang
            // is reported once.
            if (isPaused || clock.FrameCount != lastFrame) (lastFrame, stuckChecks, stuckSince) = (clock.FrameCount, 0, clock.RealTime());
            else if (++stuckChecks == HangSeconds && clock.RealTime() - stuckSince > HangSeconds - 1)
                Callbacks.Send(guid, "onAppNotResponding", new JsonObject { ["message"] = $"No frame has ended for {HangSeconds} seconds. {watchdog.threadName}" });
        }
    }
}
