/*
 * Reports coins from watched videos, with their amount, and visits to the shop. Open and Close
 * carry no parameters, so the length of a visit follows only from pairing the two.
 */
namespace Orvane.Services;

/// <summary>The coins.</summary>
public sealed class PremiumCurrency : AnalyticsCategory<PremiumCurrency>
{
    public sealed class VideoForCoinsWatched : AnalyticsAction<VideoForCoinsWatched>
    {
        public static void LogEvent(int coins) => Log(("coins", coins));
    }

    public sealed class Shop : AnalyticsAction<Shop>
    {
        public sealed class Open : AnalyticsLabel<Open>
        {
            public static void LogEvent() => Log();
        }

        public sealed class Close : AnalyticsLabel<Close>
        {
            public static void LogEvent() => Log();
        }
    }
}
