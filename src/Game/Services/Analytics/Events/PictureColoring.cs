/*
 * Follows one art through opening, progress, finish and closing, with the art's ID in each event
 * to tie them together. Nothing here checks the art's state, so the caller must pick the opening
 * event that fits. Numbers are passed raw; a float that reaches Event as such gets three decimals,
 * so 33.33333 becomes "33.333".
 */
namespace Orvane.Services;

/// <summary>The way of an art from its opening to its closing, in any gameplay.</summary>
public sealed class PictureColoring : AnalyticsCategory<PictureColoring>
{
    public sealed class OpenedEmptyPicture : AnalyticsAction<OpenedEmptyPicture>
    {
        public static void LogEvent(string artID) => Log(("artID", artID));
    }

    /// <summary>
    /// The only opening event with a progress value; for an empty or finished picture the event
    /// itself tells it.
    /// </summary>
    public sealed class OpenedStartedPicture : AnalyticsAction<OpenedStartedPicture>
    {
        public static void LogEvent(string artID, float currentProgressPercentage) =>
            Log(("artID", artID), ("currentProgressPercentage", currentProgressPercentage));
    }

    public sealed class OpenedFinishedPicture : AnalyticsAction<OpenedFinishedPicture>
    {
        public static void LogEvent(string artID) => Log(("artID", artID));
    }

    public sealed class CompletedPercentage : AnalyticsAction<CompletedPercentage>
    {
        /// <summary>
        /// The two last arguments are both ints and easily swapped: first the gain, then the
        /// player's standing.
        /// </summary>
        public static void LogEvent(string artID, float progressPercentage, int gainedExp, int currentExp) =>
            Log(("artID", artID), ("progressPercentage", progressPercentage), ("gainedExp", gainedExp), ("currentExp", currentExp));
    }

    public sealed class Finished : AnalyticsAction<Finished>
    {
        public static void LogEvent(string artID, int gainedExp, int currentExp) =>
            Log(("artID", artID), ("gainedExp", gainedExp), ("currentExp", currentExp));
    }

    public sealed class Closed : AnalyticsAction<Closed>
    {
        public static void LogEvent(string artID, float currentProgressPercentage) =>
            Log(("artID", artID), ("currentProgressPercentage", currentProgressPercentage));
    }
}
