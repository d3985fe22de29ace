/*
 * Each nested action reports one milestone through LogOneTime rather than Log, so callers may call
 * LogEvent at every occurrence without keeping a flag of their own.
 */
namespace Orvane.Framework;

/// <summary>What a player reaches once in the life of an installation.</summary>
public sealed class Milestones : AnalyticsCategory<Milestones>
{
    public sealed class MenuDisplayed : AnalyticsAction<MenuDisplayed>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureOpenSuccess : AnalyticsAction<PictureOpenSuccess>
    {
        public static void LogEvent() => LogOneTime();
    }

    public sealed class PictureDownloaded : AnalyticsAction<PictureDownloaded>
    {
        public static void LogEvent() => LogOneTime();
    }
}
