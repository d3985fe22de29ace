/*
 * Reports a player's first steps, each at most once while its mark stays in Preferences. LogEvent
 * goes through LogOneTime, which looks for a key built from the class names, sends the event and
 * only then sets the key. Callers may therefore call again freely. Renaming a class also changes
 * its key, so installations that had already reported the event would send it again under the new
 * name.
 */
namespace Orvane.Services;

/// <summary>What a player reaches once in the life of an installation.</summary>
public sealed class Milestones : AnalyticsCategory<Milestones>
{
    public sealed class MenuDisplayed : AnalyticsAction<MenuDisplayed>
    {
        public static void LogEvent() => LogOneTime();
    }

    /// <summary>
    /// Separate from PictureOpenClicked, which has its own key: a tap can be recorded while the
    /// opening is not, and the gap between the two shows in the counts.
    /// </summary>
    public sealed class PictureOpenSuccess : AnalyticsAction<PictureOpenSuccess>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureDownloaded : AnalyticsAction<PictureDownloaded>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class AppStarted : AnalyticsAction<AppStarted>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PreviewOpened : AnalyticsAction<PreviewOpened>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureOpenClicked : AnalyticsAction<PictureOpenClicked>
    {
        public static void LogEvent() => LogOneTime();
    }

    /// <summary>
    /// The percentage classes compare nothing; the caller chooses which to log. If progress jumps
    /// from 5 to 30 and only the class for 30 is called, 10 and 20 stay unreported.
    /// </summary>
    public sealed class PictureProgressPercentage1 : AnalyticsAction<PictureProgressPercentage1>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage3 : AnalyticsAction<PictureProgressPercentage3>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage5 : AnalyticsAction<PictureProgressPercentage5>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage10 : AnalyticsAction<PictureProgressPercentage10>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage20 : AnalyticsAction<PictureProgressPercentage20>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage30 : AnalyticsAction<PictureProgressPercentage30>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage40 : AnalyticsAction<PictureProgressPercentage40>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage50 : AnalyticsAction<PictureProgressPercentage50>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage60 : AnalyticsAction<PictureProgressPercentage60>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage70 : AnalyticsAction<PictureProgressPercentage70>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage80 : AnalyticsAction<PictureProgressPercentage80>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureProgressPercentage90 : AnalyticsAction<PictureProgressPercentage90>
    {
        public static void LogEvent() => LogOneTime();
    }

    /// <summary>
    /// There is no class for 100 percent, so the end of a picture is reported here.
    /// </summary>
    public sealed class PictureFinished : AnalyticsAction<PictureFinished>
    {
        public static void LogEvent() => LogOneTime();
    }

    /// <summary>
    /// Nothing here counts pictures. The first call is the one recorded, so the caller must make it
    /// for the second picture and not before.
    /// </summary>
    public sealed class SecondPictureOpened : AnalyticsAction<SecondPictureOpened>
    {
        public static void LogEvent() => LogOneTime();
    }
}
