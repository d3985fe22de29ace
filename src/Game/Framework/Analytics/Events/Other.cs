/*
 * Declares the event for the application start and those of a language experiment, nested as
 * category, action and label. The static methods only put names to the parameters and leave the
 * sending to the inherited Log.
 */
namespace Orvane.Framework;

public sealed class Other : AnalyticsCategory<Other>
{
    public sealed class AppStart : AnalyticsAction<AppStart>
    {
        public static void LogEvent() => Log();
    }

    /// <summary>What starting half of the new players in English does.</summary>
    public sealed class LocalizationsImpactExperiment : AnalyticsAction<LocalizationsImpactExperiment>
    {
        public sealed class ForceEnglishUS : AnalyticsLabel<ForceEnglishUS>
        {
            public static void LogEvent(string defaultLanguage) => Log(("defaultLanguage", defaultLanguage));
        }

        public sealed class DefaultLanguage : AnalyticsLabel<DefaultLanguage>
        {
            public static void LogEvent(string defaultLanguage) => Log(("defaultLanguage", defaultLanguage));
        }

        public sealed class ChangedLanguage : AnalyticsLabel<ChangedLanguage>
        {
            /// <summary>
            /// Both arguments are strings, so swapping them would still compile and report the
            /// change backwards.
            /// </summary>
            public static void LogEvent(string from, string to) => Log(("from", from), ("to", to));
        }
    }
}
