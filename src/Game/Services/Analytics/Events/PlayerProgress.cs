/*
 * Reports that cached gameplay progress is being applied, with the pending and the total amount as
 * raw ints.
 */
namespace Orvane.Services;

public sealed class PlayerProgress : AnalyticsCategory<PlayerProgress>
{
    public sealed class ApplyCachedGameplayProgress : AnalyticsAction<ApplyCachedGameplayProgress>
    {
        public static void LogEvent(int pendingExp, int totalExp) => Log(("pendingExp", pendingExp), ("totalExp", totalExp));
    }
}
