/*
 * Defines the error events of the prioritized action list as nested types, category over action
 * over label, whose static methods hand their parameters to the inherited Log.
 */
namespace Orvane.Framework;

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
}
