/*
 * Reports how long the start took, as a total, per dependency and per stage of the main scene. A
 * caller uses the static LogEvent of an innermost class; the Log it inherits takes category,
 * action and label from the class names and hands the event to CachedAnalytics. Stage times pass
 * through one shared rounding step first, while the dependency times go out as they are given.
 * Renaming a class, or moving a label to another action, changes the name the sinks receive.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>How long the start of the application took, and where.</summary>
public sealed class AppInitialization : AnalyticsCategory<AppInitialization>
{
    public sealed class AppDependencies : AnalyticsAction<AppDependencies>
    {
        public sealed class InitializationTimes : AnalyticsLabel<InitializationTimes>
        {
            public static void LogEvent(float totalInitializationTime, JsonArray singleDependenciesTimes, JsonArray singleDependenciesExceptions) => Log(
                ("totalInitializationTime", totalInitializationTime),
                ("singleDependenciesTimes", singleDependenciesTimes),
                ("singleDependenciesExceptions", singleDependenciesExceptions));
        }

        /// <summary>Of a run that ended while it was starting.</summary>
        public sealed class InitializationTimesFromLastAppRun : AnalyticsLabel<InitializationTimesFromLastAppRun>
        {
            /// <summary>
            /// Either array may be null: its key stays in the map with a null value, because only
            /// an empty parameter list makes the map itself null.
            /// </summary>
            public static void LogEvent(JsonArray? singleDependenciesTimes, JsonArray? singleDependenciesExceptions) => Log(
                ("singleDependenciesTimes", singleDependenciesTimes),
                ("singleDependenciesExceptions", singleDependenciesExceptions));
        }
    }

    public sealed class MainScene : AnalyticsAction<MainScene>
    {
        public sealed class LoadingFromDirectorScene : AnalyticsLabel<LoadingFromDirectorScene>
        {
            public static void LogEvent(double loadingTime, bool isFirstRun) => Log(("loadingTime", Rounded(loadingTime)), ("isFirstRun", isFirstRun));
        }

        public sealed class Initializing : AnalyticsLabel<Initializing>
        {
            public static void LogEvent(double loadingTime, bool isFirstRun) => Log(("loadingTime", Rounded(loadingTime)), ("isFirstRun", isFirstRun));
        }

        public sealed class AfterInitializingBeforeFirstUpdate : AnalyticsLabel<AfterInitializingBeforeFirstUpdate>
        {
            public static void LogEvent(double loadingTime, bool isFirstRun) => Log(("loadingTime", Rounded(loadingTime)), ("isFirstRun", isFirstRun));
        }
    }

    public sealed class General : AnalyticsAction<General>
    {
        public sealed class EntireAppLoading : AnalyticsLabel<EntireAppLoading>
        {
            public static void LogEvent(double loadingTime, bool isFirstRun) => Log(("loadingTime", Rounded(loadingTime)), ("isFirstRun", isFirstRun));
        }
    }

    /// <summary>
    /// Rounds to three decimals before narrowing to float, so 2.34567 becomes 2.346. A tie goes to
    /// the even digit, so 0.0625 becomes 0.062.
    /// </summary>
    private static float Rounded(double seconds) => (float)Math.Round(seconds, 3);
}
