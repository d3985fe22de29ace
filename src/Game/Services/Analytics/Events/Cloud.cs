/*
 * Reports the download of the fallback copy and what applying it did to the level, the categories
 * and the arts. The events are independent calls, so their order, from the start of the download
 * to the updates, is kept by the caller. Those about applied data carry an eventID by which a
 * receiver can join them; the two download events carry none.
 */
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>What the copy of the record that the backend keeps for emergencies has brought back.</summary>
public sealed class Cloud : AnalyticsCategory<Cloud>
{
    public sealed class Fallback : AnalyticsAction<Fallback>
    {
        public sealed class DownloadStarted : AnalyticsLabel<DownloadStarted>
        {
            public static void LogEvent() => Log();
        }

        public sealed class DownloadEnded : AnalyticsLabel<DownloadEnded>
        {
            /// <summary>
            /// One event serves both outcomes, so a failed download has to be logged too, with
            /// false, or its start is left without an end.
            /// </summary>
            public static void LogEvent(bool isSuccess) => Log(("isSuccess", isSuccess));
        }

        public sealed class DataAppliedTime : AnalyticsLabel<DataAppliedTime>
        {
            /// <summary>
            /// Callers can't set isNewFallback: it is true in each event sent from here.
            /// </summary>
            public static void LogEvent(string eventID, long appliedTimeInMilliseconds, bool anyDataOverwritten) =>
                Log(
                    ("eventID", eventID),
                    ("appliedTimeInMilliseconds", appliedTimeInMilliseconds),
                    ("anyDataOverwritten", anyDataOverwritten),
                    ("isNewFallback", true));
        }

        public sealed class LevelUpdatedFromFallback : AnalyticsLabel<LevelUpdatedFromFallback>
        {
            /// <summary>
            /// Both levels are sent even if nothing was changed, so 12 from the cloud, 10 from the
            /// fallback and false shows a difference that was not applied.
            /// </summary>
            public static void LogEvent(string eventID, int levelFromCloud, int levelFromFallback, bool changesWasApplied) =>
                Log(
                    ("eventID", eventID),
                    ("levelFromCloud", levelFromCloud),
                    ("levelFromFallback", levelFromFallback),
                    ("changesWasApplied", changesWasApplied));
        }

        public sealed class CategoriesUpdatedFromFallback : AnalyticsLabel<CategoriesUpdatedFromFallback>
        {
            /// <summary>
            /// With part and isLastPart a long list can be spread over several events of one
            /// eventID. The caller makes the split, and nothing here checks that a last part
            /// follows.
            /// </summary>
            public static void LogEvent(string eventID, string part, JsonNode updatedCategories, bool isLastPart, bool changesWasApplied) =>
                Log(
                    ("eventID", eventID),
                    ("part", part),
                    ("updatedCategories", updatedCategories),
                    ("isLastPart", isLastPart),
                    ("changesWasApplied", changesWasApplied));
        }

        public sealed class ArtsUpdatedFromFallback : AnalyticsLabel<ArtsUpdatedFromFallback>
        {
            public static void LogEvent(string eventID, string part, JsonNode updatedArts, bool isLastPart, bool changesWasApplied) =>
                Log(
                    ("eventID", eventID),
                    ("part", part),
                    ("updatedArts", updatedArts),
                    ("isLastPart", isLastPart),
                    ("changesWasApplied", changesWasApplied));
        }
    }
}
