/*
 * Reports the use of a category's context menu and of two confirmation popups, one for unloading
 * the category and one for clearing the progress of its arts. The three outer classes are separate
 * analytics categories, so Displayed and Closed can occur in both popups and still be told apart.
 * The events share the key categoryID, by which a receiver can join them.
 */
namespace Orvane.Services;

public sealed class CategoryContextMenu : AnalyticsCategory<CategoryContextMenu>
{
    public sealed class Opened : AnalyticsAction<Opened>
    {
        public static void LogEvent(string categoryID) => Log(("categoryID", categoryID));
    }

    public sealed class Clicked : AnalyticsAction<Clicked>
    {
        /// <summary>
        /// One event serves the whole menu, so buttonName is what tells the buttons apart and
        /// should stay the same from call to call.
        /// </summary>
        public static void LogEvent(string categoryID, string buttonName) => Log(("categoryID", categoryID), ("buttonName", buttonName));
    }
}

public sealed class UnloadCategoryConfirmationPopup : AnalyticsCategory<UnloadCategoryConfirmationPopup>
{
    public sealed class Displayed : AnalyticsAction<Displayed>
    {
        public static void LogEvent(string categoryID) => Log(("categoryID", categoryID));
    }

    public sealed class UnloadButtonClicked : AnalyticsAction<UnloadButtonClicked>
    {
        public static void LogEvent(string categoryID) => Log(("categoryID", categoryID));
    }

    /// <summary>
    /// Nothing here ties this to the button: whether it is also logged after UnloadButtonClicked is
    /// up to the caller.
    /// </summary>
    public sealed class Closed : AnalyticsAction<Closed>
    {
        public static void LogEvent(string categoryID) => Log(("categoryID", categoryID));
    }
}

public sealed class ArtsProgressClearConfirmationPopup : AnalyticsCategory<ArtsProgressClearConfirmationPopup>
{
    public sealed class Displayed : AnalyticsAction<Displayed>
    {
        public static void LogEvent(string categoryID) => Log(("categoryID", categoryID));
    }

    public sealed class ConfirmButtonClicked : AnalyticsAction<ConfirmButtonClicked>
    {
        public static void LogEvent(string categoryID) => Log(("categoryID", categoryID));
    }

    public sealed class Closed : AnalyticsAction<Closed>
    {
        public static void LogEvent(string categoryID) => Log(("categoryID", categoryID));
    }
}
