/*
 * Reports taps on galleries and pictures in the library, and scrolling inside a gallery. Category
 * is here the name of an action, so a tap on a gallery is sent as BrowseRelatedActions, Category,
 * Clicked.
 */
namespace Orvane.Services;

/// <summary>Taps and scrolls in the library.</summary>
public sealed class BrowseRelatedActions : AnalyticsCategory<BrowseRelatedActions>
{
    public sealed class Category : AnalyticsAction<Category>
    {
        public sealed class Clicked : AnalyticsLabel<Clicked>
        {
            public static void LogEvent(string galleryID) => Log(("galleryID", galleryID));
        }

        public sealed class ScrollInsideGallery : AnalyticsLabel<ScrollInsideGallery>
        {
            /// <summary>
            /// The count is sent as the caller gives it; a scroll of zero items is not filtered out
            /// here.
            /// </summary>
            public static void LogEvent(string galleryID, string lastItemID, int itemsScrolled) =>
                Log(("galleryID", galleryID), ("lastItemID", lastItemID), ("itemsScrolled", itemsScrolled));
        }
    }

    public sealed class PictureClicked : AnalyticsAction<PictureClicked>
    {
        public static void LogEvent(string pictureID, string locationID) => Log(("pictureID", pictureID), ("locationID", locationID));
    }
}
