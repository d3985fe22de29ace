/*
 * Declares the analytics events of the swipe tutorial as nested types, category around action
 * around label. Each label offers a static LogEvent that ends in the inherited Log, and the
 * tutorial's Popup calls them as the lesson proceeds.
 */
using Orvane.Services;

namespace Orvane.Gameplays.Coloring;

public sealed class Onboarding : AnalyticsCategory<Onboarding>
{
    public sealed class SwipeTutorial : AnalyticsAction<SwipeTutorial>
    {
        public sealed class Started : AnalyticsLabel<Started>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Tap : AnalyticsLabel<Tap>
        {
            /// <summary>
            /// Tap and Swipe send their length under the same key, so the two can be compared.
            /// </summary>
            public static void LogEvent(float inputLength) => Log(("inputLength", inputLength));
        }

        public sealed class Swipe : AnalyticsLabel<Swipe>
        {
            public static void LogEvent(float inputLength) => Log(("inputLength", inputLength));
        }

        public sealed class CorrectInputDetected : AnalyticsLabel<CorrectInputDetected>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Completed : AnalyticsLabel<Completed>
        {
            public static void LogEvent() => Log();
        }
    }
}
