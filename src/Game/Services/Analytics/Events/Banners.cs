/*
 * Reports the course of a banner: its initialization, a load that succeeded or failed, a click,
 * and two ways in which its ECPM could not be had. The classes keep no state, so the placement id
 * has to be handed in again wherever an event should be traceable to a placement. Initialized and
 * AdClicked carry none.
 */
namespace Orvane.Services;

/// <summary>What becomes of the banner of the art scene.</summary>
public sealed class Banners : AnalyticsCategory<Banners>
{
    public sealed class Initialized : AnalyticsAction<Initialized>
    {
        public static void LogEvent(bool bannersEnabled) => Log(("bannersEnabled", bannersEnabled));
    }

    public sealed class AdLoaded : AnalyticsAction<AdLoaded>
    {
        /// <summary>
        /// The width is sent as text with a small first letter, so a member named Full would go out
        /// as full. Position, provider and refresh mode enter the map as they are, and their final
        /// form is left to the sinks.
        /// </summary>
        public static void LogEvent(string placementId, BannerRequest request, BannerProviderType provider) => Log(
            ("placementId", placementId),
            ("placementName", request.PlacementName),
            ("position", request.Position),
            ("width", request.WidthType.ToString().FirstCharToLowerCase()),
            ("provider", provider),
            ("adRefreshTime", request.AdRefreshTime),
            ("adRefreshMode", request.BannerRefreshMode));
    }

    public sealed class AdLoadingFailed : AnalyticsAction<AdLoadingFailed>
    {
        /// <summary>
        /// Uses the same keys as AdLoaded and adds the error, so both outcomes can be compared by
        /// placement. A key renamed in one must be renamed in the other to keep that.
        /// </summary>
        public static void LogEvent(string placementId, BannerRequest request, BannerProviderType provider, string errorMessage) => Log(
            ("placementId", placementId),
            ("placementName", request.PlacementName),
            ("position", request.Position),
            ("width", request.WidthType.ToString().FirstCharToLowerCase()),
            ("provider", provider),
            ("errorMessage", errorMessage),
            ("adRefreshTime", request.AdRefreshTime),
            ("adRefreshMode", request.BannerRefreshMode));
    }

    public sealed class AdClicked : AnalyticsAction<AdClicked>
    {
        public static void LogEvent() => Log();
    }

    public sealed class ECPM : AnalyticsAction<ECPM>
    {
        public sealed class NotFound : AnalyticsLabel<NotFound>
        {
            public static void LogEvent(string placementId) => Log(("placementId", placementId));
        }

        public sealed class ProvidingFailed : AnalyticsLabel<ProvidingFailed>
        {
            /// <summary>
            /// The limit given to GetFirst for this event's message; AdLoadingFailed passes its
            /// message on whole.
            /// </summary>
            private const int LongestMessage = 200;

            public static void LogEvent(string placementId, string errorMessage) =>
                Log(("placementId", placementId), ("errorMessage", errorMessage.GetFirst(LongestMessage)));
        }
    }
}
