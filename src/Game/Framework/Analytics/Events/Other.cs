namespace Orvane.Legacy.OrvaneExtensions.Analytics.OrvaneAnalytics.CategoriesActionsLabels;

public sealed class Other : AnalyticsCategory<Other>
{
    public sealed class AppStart : AnalyticsAction<AppStart>
    {
        public static void LogEvent() => Log();
    }
}
