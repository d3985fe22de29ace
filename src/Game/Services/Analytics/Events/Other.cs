/*
 * Gathers events that belong to no other category, from app start and survey answers to the state
 * of analytics itself. Most go through the inherited Log, while the language experiment uses
 * LogEventWithFlush. MicroAnalytics reports its own dropped events through this category.
 */
namespace Orvane.Services;

public sealed class Other : AnalyticsCategory<Other>
{
    public sealed class AppStart : AnalyticsAction<AppStart>
    {
        public static void LogEvent() => Log();
    }

    /// <summary>What starting half of the new players in English does.</summary>
    public sealed class LocalizationsImpactExperiment : AnalyticsAction<LocalizationsImpactExperiment>
    {
        /// <summary>
        /// Takes the same key as DefaultLanguage, so the two groups can be compared language by
        /// language; only the label tells them apart.
        /// </summary>
        public sealed class ForceEnglishUS : AnalyticsLabel<ForceEnglishUS>
        {
            public static void LogEvent(string defaultLanguage) => LogEventWithFlush(("defaultLanguage", defaultLanguage));
        }

        public sealed class DefaultLanguage : AnalyticsLabel<DefaultLanguage>
        {
            public static void LogEvent(string defaultLanguage) => LogEventWithFlush(("defaultLanguage", defaultLanguage));
        }

        public sealed class ChangedLanguage : AnalyticsLabel<ChangedLanguage>
        {
            /// <summary>
            /// Both arguments are strings, so a swapped pair compiles and reports the change
            /// backwards.
            /// </summary>
            public static void LogEvent(string from, string to) => LogEventWithFlush(("from", from), ("to", to));
        }
    }

    /// <summary>
    /// The answer is the label itself and there are no parameters, so a further answer needs a type
    /// of its own.
    /// </summary>
    public sealed class Survey : AnalyticsAction<Survey>
    {
        public sealed class SomeoneTold : AnalyticsLabel<SomeoneTold>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Appstore : AnalyticsLabel<Appstore>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Advertisment : AnalyticsLabel<Advertisment>
        {
            public static void LogEvent() => Log();
        }

        public sealed class IDontKnow : AnalyticsLabel<IDontKnow>
        {
            public static void LogEvent() => Log();
        }
    }

    public sealed class MicroAnalyticsEventsDropped : AnalyticsAction<MicroAnalyticsEventsDropped>
    {
        /// <summary>
        /// The value is the size of the queue when it was emptied, so at least 501 with the limit
        /// of 500 in MicroAnalytics.
        /// </summary>
        public static void LogEvent(int eventsDroppedCount) => Log(("value", eventsDroppedCount));
    }

    public sealed class MicroAnalytics : AnalyticsAction<MicroAnalytics>
    {
        public sealed class NativeDeprecatedPrefsCleaned : AnalyticsLabel<NativeDeprecatedPrefsCleaned>
        {
            public static void LogEvent() => Log();
        }
    }

    public sealed class DebugConsole : AnalyticsAction<DebugConsole>
    {
        public sealed class Opened : AnalyticsLabel<Opened>
        {
            public static void LogEvent() => Log();
        }
    }
}
