/*
 * Reports the opening and closing of the popup and the taps on its buy button. Opened and Closed
 * are sent without a label, while a purchase tap has one that names the currency.
 */
namespace Orvane.Services;

public sealed class GalleryBuyingPopup : AnalyticsCategory<GalleryBuyingPopup>
{
    public sealed class Opened : AnalyticsAction<Opened>
    {
        public static void LogEvent(string galleryID) => Log(("galleryID", galleryID));
    }

    public sealed class Closed : AnalyticsAction<Closed>
    {
        public static void LogEvent(string galleryID) => Log(("galleryID", galleryID));
    }

    public sealed class BuyButtonClicked : AnalyticsAction<BuyButtonClicked>
    {
        public sealed class ForPremiumCurrency : AnalyticsLabel<ForPremiumCurrency>
        {
            /// <summary>
            /// Logged for a tap, not for a completed purchase; the flag says whether the coins
            /// sufficed.
            /// </summary>
            public static void LogEvent(string galleryID, bool haveEnoughCoins) =>
                Log(("galleryID", galleryID), ("haveEnoughCoins", haveEnoughCoins));
        }
    }
}
