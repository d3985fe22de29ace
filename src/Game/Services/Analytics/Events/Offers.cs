/*
 * Logs each step of the offers a player meets: the coins button, the bonus and two rating prompts.
 * The nesting runs from category through action to label, and each type closes its generic base
 * over itself, which gives it the static Log. Values are turned into texts here, numbers with the
 * invariant culture. Nothing is remembered between calls and no order is enforced, so callers must
 * report each step as it happens.
 */
using static System.Globalization.CultureInfo;

namespace Orvane.Services;

/// <summary>What the player is offered, and the answers. All values are sent as texts; times are minutes.</summary>
public sealed class Offers : AnalyticsCategory<Offers>
{
    /// <summary>
    /// Four of the labels say whether the button was for a video. The cancel, the watch click and
    /// the unrewarded ad carry nothing, so their kind follows only from the events logged before
    /// them.
    /// </summary>
    public sealed class CoinsButtonInGameplay : AnalyticsAction<CoinsButtonInGameplay>
    {
        public sealed class Displayed : AnalyticsLabel<Displayed>
        {
            /// <summary>
            /// A bool turned into text this way reads "True" or "False", with a capital, unlike the
            /// "true" and "false" that Event makes from a raw bool. Queries have to match the form
            /// used here.
            /// </summary>
            public static void LogEvent(bool isForVideo) => Log(("isForVideo", isForVideo.ToString()));
        }

        public sealed class Collected : AnalyticsLabel<Collected>
        {
            public static void LogEvent(bool isForVideo, int reward) =>
                Log(("isForVideo", isForVideo.ToString()), ("reward", reward.ToString(InvariantCulture)));
        }

        public sealed class Skipped : AnalyticsLabel<Skipped>
        {
            /// <summary>
            /// Both flags are the caller's word; nothing here works out whether a skip was
            /// automatic.
            /// </summary>
            public static void LogEvent(bool isForVideo, bool autoSkipped) =>
                Log(("isForVideo", isForVideo.ToString()), ("autoSkipped", autoSkipped.ToString()));
        }

        public sealed class PopupDisplayed : AnalyticsLabel<PopupDisplayed>
        {
            public static void LogEvent(bool isForVideo) => Log(("isForVideo", isForVideo.ToString()));
        }

        public sealed class PopupClosedFromCancelButton : AnalyticsLabel<PopupClosedFromCancelButton>
        {
            public static void LogEvent() => Log();
        }

        public sealed class WatchButtonClicked : AnalyticsLabel<WatchButtonClicked>
        {
            public static void LogEvent() => Log();
        }

        public sealed class AdWatchedNoRewardGained : AnalyticsLabel<AdWatchedNoRewardGained>
        {
            public static void LogEvent() => Log();
        }
    }

    /// <summary>
    /// No clock is kept for the bonus: the times in the later labels are measured by the caller and
    /// passed in.
    /// </summary>
    public sealed class ExpBonus : AnalyticsAction<ExpBonus>
    {
        public sealed class Granted : AnalyticsLabel<Granted>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Claimed : AnalyticsLabel<Claimed>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Declined : AnalyticsLabel<Declined>
        {
            public static void LogEvent() => Log();
        }

        public sealed class PopupOpened : AnalyticsLabel<PopupOpened>
        {
            /// <summary>
            /// The location goes out as given, so callers must keep to one spelling for each place
            /// to have them counted together.
            /// </summary>
            public static void LogEvent(string sourceLocation) => Log(("sourceLocation", sourceLocation));
        }

        public sealed class WatchButtonClicked : AnalyticsLabel<WatchButtonClicked>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Extended : AnalyticsLabel<Extended>
        {
            /// <summary>
            /// The invariant culture keeps the decimal point on phones that write a comma: 2.5
            /// minutes goes out as "2.5" and not as "2,5".
            /// </summary>
            public static void LogEvent(double timeSpendInBonus, double timeLeft) =>
                Log(
                    ("timeSpendInBonus", timeSpendInBonus.ToString(InvariantCulture)),
                    ("timeLeft", timeLeft.ToString(InvariantCulture)));
        }

        public sealed class AdWatchedExtendedNotExecuted : AnalyticsLabel<AdWatchedExtendedNotExecuted>
        {
            /// <summary>
            /// Uses the same two keys as Extended, so that both outcomes of a watched ad can be
            /// compared; change them together.
            /// </summary>
            public static void LogEvent(double timeSpendInBonus, double timeLeft) =>
                Log(
                    ("timeSpendInBonus", timeSpendInBonus.ToString(InvariantCulture)),
                    ("timeLeft", timeLeft.ToString(InvariantCulture)));
        }

        public sealed class SessionEnded : AnalyticsLabel<SessionEnded>
        {
            /// <summary>
            /// The percentage stays a float until it becomes text, so 12.3f gives "12.3". Widened
            /// to a double first, it would read "12.300000190734863".
            /// </summary>
            public static void LogEvent(double timeSpendInBonus, float percentOfPictureColoredInBonus) =>
                Log(
                    ("timeSpendInBonus", timeSpendInBonus.ToString(InvariantCulture)),
                    ("percentOfPictureColoredInBonus", percentOfPictureColoredInBonus.ToString(InvariantCulture)));
        }

        public sealed class Finished : AnalyticsLabel<Finished>
        {
            public static void LogEvent(double timeSpendInBonus) =>
                Log(("timeSpendInBonus", timeSpendInBonus.ToString(InvariantCulture)));
        }
    }

    public sealed class RateMeAndroid : AnalyticsAction<RateMeAndroid>
    {
        public sealed class Displayed : AnalyticsLabel<Displayed>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Skipped : AnalyticsLabel<Skipped>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Collected : AnalyticsLabel<Collected>
        {
            public static void LogEvent() => Log();
        }
    }

    /// <summary>
    /// Has the same label names as RateMeAndroid, but they are different types. Logging to the
    /// wrong Displayed compiles and counts for the other prompt.
    /// </summary>
    public sealed class RateMeReminderAndroid : AnalyticsAction<RateMeReminderAndroid>
    {
        public sealed class Displayed : AnalyticsLabel<Displayed>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Skipped : AnalyticsLabel<Skipped>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Collected : AnalyticsLabel<Collected>
        {
            public static void LogEvent() => Log();
        }
    }
}
