/*
 * Reports the opening of the popup and the taps on its buy button, with the gallery they concern.
 */
namespace Orvane.Services;

public sealed class BuyingAllLockedArtsPopup : AnalyticsCategory<BuyingAllLockedArtsPopup>
{
    public sealed class Opened : AnalyticsAction<Opened>
    {
        public static void LogEvent(string galleryID) => Log(("galleryID", galleryID));
    }

    public sealed class BuyButtonClicked : AnalyticsAction<BuyButtonClicked>
    {
        /// <summary>
        /// A tap can be logged without enough coins too; the flag tells the two cases apart.
        /// </summary>
        public static void LogEvent(string galleryID, bool haveEnoughCoins) => Log(("galleryID", galleryID), ("haveEnoughCoins", haveEnoughCoins));
    }
}
