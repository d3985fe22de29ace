/*
 * Defines the analytics events for moments when an ad could have been shown. The nesting runs from
 * category through action to label, and each label offers one static LogEvent that fixes which
 * parameters must be given and passes them to Log as pairs of name and value. Nothing is kept
 * between calls.
 */
namespace Orvane.Services;

/// <summary>The chances for an ad, used and missed.</summary>
public sealed class AdsPlugin : AnalyticsCategory<AdsPlugin>
{
    /// <summary>
    /// Used and missed chances share this one action; the label tells them apart.
    /// </summary>
    public sealed class WastedOpportunities : AnalyticsAction<WastedOpportunities>
    {
        public sealed class Displayed : AnalyticsLabel<Displayed>
        {
            /// <summary>
            /// The context may be any enum, inferred from the argument, so different kinds of ad
            /// can bring their own; text or a number does not compile. The quoted names are the
            /// reported keys, so renaming a C# parameter leaves the event as it was.
            /// </summary>
            public static void LogEvent<TAppContext>(
                AdType adType,
                TAppContext appContext,
                AdsSessionContext adsSessionContext,
                string requestId,
                float waitingTimeForAd) where TAppContext : struct, Enum =>
                Log(
                    ("adType", adType),
                    ("appContext", appContext),
                    ("adsSessionContext", adsSessionContext),
                    ("requestId", requestId),
                    ("waitingTimeForAd", waitingTimeForAd));
        }

        public sealed class NotDisplayed : AnalyticsLabel<NotDisplayed>
        {
            /// <summary>
            /// Takes what Displayed takes, plus the reason why no ad was ready. The request id is
            /// reported under the same key in both.
            /// </summary>
            public static void LogEvent<TAppContext>(
                AdType adType,
                TAppContext appContext,
                AdsSessionContext adsSessionContext,
                string requestId,
                string adNotReadyReason,
                float waitingTimeForAd) where TAppContext : struct, Enum =>
                Log(
                    ("adType", adType),
                    ("appContext", appContext),
                    ("adsSessionContext", adsSessionContext),
                    ("requestId", requestId),
                    ("adNotReadyReason", adNotReadyReason),
                    ("waitingTimeForAd", waitingTimeForAd));
        }

        public sealed class RewardedVideoIsReady : AnalyticsLabel<RewardedVideoIsReady>
        {
            /// <summary>
            /// Has no adType, since the label already says that it is a rewarded video, and takes
            /// only that kind's context enum.
            /// </summary>
            public static void LogEvent(
                RewardedVideoAppContext appContext,
                AdsSessionContext adsSessionContext,
                string requestId,
                float waitingTimeForAd) =>
                Log(
                    ("appContext", appContext),
                    ("adsSessionContext", adsSessionContext),
                    ("requestId", requestId),
                    ("waitingTimeForAd", waitingTimeForAd));
        }

        public sealed class RewardedVideoIsNotReady : AnalyticsLabel<RewardedVideoIsNotReady>
        {
            /// <summary>
            /// The counterpart for a video that was not ready: the same keys, with adNotReadyReason
            /// added.
            /// </summary>
            public static void LogEvent(
                RewardedVideoAppContext appContext,
                AdsSessionContext adsSessionContext,
                string requestId,
                string adNotReadyReason,
                float waitingTimeForAd) =>
                Log(
                    ("appContext", appContext),
                    ("adsSessionContext", adsSessionContext),
                    ("requestId", requestId),
                    ("adNotReadyReason", adNotReadyReason),
                    ("waitingTimeForAd", waitingTimeForAd));
        }
    }
}
