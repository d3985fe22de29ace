/*
 * Reports how the remote configuration was downloaded and resolved, and what happened in
 * experiments. Four outer classes give four category names, so an action named Errors can stand
 * under both OrvaneRVv2 and Experiments without their events being mixed. The names are read from
 * the classes when an event is sent, which makes them part of the data a receiver sees.
 */
namespace Orvane.Services;

public sealed class OrvaneRVv2 : AnalyticsCategory<OrvaneRVv2>
{
    /// <summary>
    /// The caller logs Started and later the outcome. No state here links the two, so the
    /// downloading time has to be measured outside and handed in.
    /// </summary>
    public sealed class Downloading : AnalyticsAction<Downloading>
    {
        public sealed class Started : AnalyticsLabel<Started>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Success : AnalyticsLabel<Success>
        {
            public static void LogEvent(float downloadingTime) => Log(("downloadingTime", downloadingTime));
        }

        public sealed class Failed : AnalyticsLabel<Failed>
        {
            /// <summary>
            /// The time is sent beside the code, so a quick refusal can be told from a long wait.
            /// </summary>
            public static void LogEvent(float downloadingTime, int errorCode) =>
                Log(("downloadingTime", downloadingTime), ("errorCode", errorCode));
        }

        public sealed class OnUserSideException : AnalyticsLabel<OnUserSideException>
        {
            public static void LogEvent(string errorMessage) => Log(("errorMessage", errorMessage));
        }

        /// <summary>
        /// Kept apart from Failed: it has a message but neither a time nor an error code.
        /// </summary>
        public sealed class ResponseDecodingFailed : AnalyticsLabel<ResponseDecodingFailed>
        {
            public static void LogEvent(string errorMessage) => Log(("errorMessage", errorMessage));
        }
    }

    public sealed class ConfigTypeUsed : AnalyticsAction<ConfigTypeUsed>
    {
        public static void LogEvent(string configSource) => Log(("configSource", configSource));
    }

    /// <summary>
    /// Inside OrvaneRVv2 the plain name Errors means this action, not the category class of that
    /// name in the namespace.
    /// </summary>
    public sealed class Errors : AnalyticsAction<Errors>
    {
        public sealed class KeyNotFoundInConfigFromRemote : AnalyticsLabel<KeyNotFoundInConfigFromRemote>
        {
            public static void LogEvent(string key) => Log(("key", key));
        }
    }
}

public sealed class ConfiguratorService : AnalyticsCategory<ConfiguratorService>
{
    public sealed class GenericResolve : AnalyticsAction<GenericResolve>
    {
        public sealed class OnExpectedResolved : AnalyticsLabel<OnExpectedResolved>
        {
            public static void LogEvent() => Log();
        }

        /// <summary>
        /// Names the key that fell back to its default, whereas OnExpectedResolved names none and
        /// can only be counted.
        /// </summary>
        public sealed class OnDefaultValuesUsed : AnalyticsLabel<OnDefaultValuesUsed>
        {
            public static void LogEvent(string key) => Log(("key", key));
        }
    }
}

public sealed class Experiments : AnalyticsCategory<Experiments>
{
    public sealed class Errors : AnalyticsAction<Errors>
    {
        public sealed class AllWeightsAreZeros : AnalyticsLabel<AllWeightsAreZeros>
        {
            public static void LogEvent() => Log();
        }

        public sealed class UnexpectedException : AnalyticsLabel<UnexpectedException>
        {
            /// <summary>
            /// Both texts are made at the call, before the event is handed on, so an error in
            /// making them reaches the caller. The exception must not be null, as its Message is
            /// read at once.
            /// </summary>
            public static void LogEvent(Exception exception) =>
                Log(("message", StringMethods.GetReadableString(exception.Message)), ("stackTrace", exception.GetReadableStacktrace(1000)));
        }
    }

    public sealed class Other : AnalyticsAction<Other>
    {
        public sealed class AllVariationsUnavailable : AnalyticsLabel<AllVariationsUnavailable>
        {
            public static void LogEvent() => Log();
        }
    }
}

public sealed class NaiveExperiments : AnalyticsCategory<NaiveExperiments>
{
    /// <summary>
    /// The label names the experiment and variationName the branch the player is in, so a new
    /// experiment needs a label class of its own.
    /// </summary>
    public sealed class Participation : AnalyticsAction<Participation>
    {
        /// <summary>Whether the offers of a gameplay stand at the top or the bottom of the screen.</summary>
        public sealed class GameplayOffersScreenPositionExperiment : AnalyticsLabel<GameplayOffersScreenPositionExperiment>
        {
            public static void LogEvent(string variationName) => Log(("variationName", variationName));
        }

        public sealed class SwipeTutorial : AnalyticsLabel<SwipeTutorial>
        {
            public static void LogEvent(string variationName) => Log(("variationName", variationName));
        }
    }
}
