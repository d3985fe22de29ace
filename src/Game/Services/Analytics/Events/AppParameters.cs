/*
 * Reports that the application was opened with parameters, and the experiment number or country
 * tier that was used. The opening event carries no values, so its parameter map is null; the
 * number and the tier are sent without a range check.
 */
namespace Orvane.Services;

/// <summary>What the launch message asked for.</summary>
public sealed class AppParameters : AnalyticsCategory<AppParameters>
{
    public sealed class AppOpenedWithParameters : AnalyticsAction<AppOpenedWithParameters>
    {
        public static void LogEvent() => Log();
    }

    public sealed class ParameterUsed : AnalyticsAction<ParameterUsed>
    {
        public sealed class ExperimentNumber : AnalyticsLabel<ExperimentNumber>
        {
            public static void LogEvent(int number) => Log(("number", number));
        }

        public sealed class CountryTier : AnalyticsLabel<CountryTier>
        {
            public static void LogEvent(int tier) => Log(("tier", tier));
        }
    }
}
