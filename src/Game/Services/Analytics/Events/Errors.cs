/*
 * Reports faults the application notices in itself: misuse of prioritized actions, events that
 * could not be serialized, detected or suspected hangs, and failed assertions. They travel the
 * same path as ordinary events, so they too are dropped if CachedAnalytics has no instance.
 */
namespace Orvane.Services;

public sealed class Errors : AnalyticsCategory<Errors>
{
    public sealed class PrioritizedActionError : AnalyticsAction<PrioritizedActionError>
    {
        public sealed class TryingAddToInvokingList : AnalyticsLabel<TryingAddToInvokingList>
        {
            public static void LogEvent() => Log();
        }

        public sealed class TryingRemoveCurrentlyInvokingAction : AnalyticsLabel<TryingRemoveCurrentlyInvokingAction>
        {
            public static void LogEvent(string removedActionName) => Log(("removedActionName", removedActionName));
        }
    }

    public sealed class MicroAnalytics : AnalyticsAction<MicroAnalytics>
    {
        public sealed class GetEventsSerialization : AnalyticsLabel<GetEventsSerialization>
        {
            /// <summary>
            /// The three texts are encoded because they may hold quotes or braces, which Base64
            /// does not contain; a receiver has to decode them. The full exception text already
            /// includes the message, which is also sent alone so that events can be grouped by it.
            /// </summary>
            public static void LogEvent(Exception ex, string eventText) =>
                Log(
                    ("exception", Base64.Encode(ex.ToString())),
                    ("exceptionMessage", Base64.Encode(ex.Message)),
                    ("eventText", Base64.Encode(eventText)));
        }
    }

    public sealed class ANRDetected : AnalyticsAction<ANRDetected>
    {
        public static void LogEvent(string message) => Log(("message", message));
    }

    /// <summary>
    /// The label tells in which activity callback the suspicion arose; the event number is the only
    /// value sent, under the same key in both.
    /// </summary>
    public sealed class PotentialAnrDetected : AnalyticsAction<PotentialAnrDetected>
    {
        public sealed class OnActivityPaused : AnalyticsLabel<OnActivityPaused>
        {
            public static void LogEvent(int lastEventNumberFromAppInstall) =>
                Log(("lastEventNumberFromAppInstall", lastEventNumberFromAppInstall));
        }

        public sealed class OnActivityStopped : AnalyticsLabel<OnActivityStopped>
        {
            public static void LogEvent(int lastEventNumberFromAppInstall) =>
                Log(("lastEventNumberFromAppInstall", lastEventNumberFromAppInstall));
        }
    }

    public sealed class Assertion : AnalyticsAction<Assertion>
    {
        public static void LogEvent(string message) => Log(("message", message));
    }
}
