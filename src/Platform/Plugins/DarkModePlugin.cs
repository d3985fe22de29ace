/*
 * Answers on request whether the desktop is dark, and sends each change to the bridge under the
 * listener's guid until Close unsubscribes it.
 */
using Orvane.Engine;

namespace Orvane.Platform.Plugins;

/// <summary>Tells whether the desktop prefers dark colours.</summary>
public sealed class DarkModePlugin
{
    public Listener DarkMode_CreateInstance(Activity activity, string guid, bool areLogsEnabled) => new(guid);

    public sealed class Listener
    {
        private readonly string guid;

        internal Listener(string guid)
        {
            this.guid = guid;
            SystemEvents.DarkModeChanged += Tell;
        }

        public bool IsDarkMode() => SystemEvents.IsDark;

        public void Close() => SystemEvents.DarkModeChanged -= Tell;

        /// <summary>
        /// The value goes out as the text "True" or "False", not as a JSON boolean.
        /// </summary>
        private void Tell(bool isDark) => Callbacks.Send(guid, "onConfigurationChanged", new() { ["isDarkMode"] = $"{isDark}" });
    }
}
