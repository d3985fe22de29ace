using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Services;

public interface IHistoricalExitInfosLogger
{
    void Log();
}

/// <summary>Reports why earlier runs have ended, each of them once.</summary>
public sealed class HistoricalExitInfosLogger(Func<IReadOnlyList<ExitInfos.HistoricalExitInfo>?> getLastExitInfos) : IHistoricalExitInfosLogger
{
    private const int MAX_EXIT_HISTORICAL_EXIT_INFO_DATES = 10;

    private readonly PrefsList<DateTime> lastExitDates = new("ExitInfosLastExitDates", preload: true);

    public void Log()
    {
        try
        {
            if (getLastExitInfos() is not { } all) return;

            var fresh = all
                .Where((exit, index) => !all.Take(index).Any(earlier => earlier.Reason == exit.Reason && AreClose(earlier.ExitTime, exit.ExitTime)))
                .Where(exit => !lastExitDates.Value.Exists(reported => AreClose(reported, exit.ExitTime)))
                .ToList();
            if (fresh.Count == 0) return;

            var json = new JsonObject();
            foreach (var exit in fresh) json[exit.ExitTime.ToString("O", CultureInfo.InvariantCulture)] = exit.Reason.ToString();
            HistoricalExitInfo.LogEvent(json);
            lastExitDates.Value =
                [.. lastExitDates.Value.Concat(fresh.Select(exit => exit.ExitTime)).OrderDescending().Take(MAX_EXIT_HISTORICAL_EXIT_INFO_DATES)];
            lastExitDates.Save();
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
        }
    }

    private static bool AreClose(DateTime one, DateTime other) => (one - other).Duration() < TimeSpan.FromSeconds(1);
}

/// <summary>For devices that keep no record of exits.</summary>
public sealed class DummyHistoricalExitInfosLogger : IHistoricalExitInfosLogger
{
    public void Log() { }
}

public sealed class HistoricalExitInfosBuilderService : OrvaneService<IHistoricalExitInfosLogger>
{
    public override Type[] Interfaces { get; } = [typeof(IHistoricalExitInfosLogger)];

    // Nobody else would ask for it.
    public override bool ShouldAutoStart { get; set; } = true;

    protected override void OnStart()
    {
        try
        {
            var isSupported = new ExitInfos.HistoricalExitInfoPlatformSupportChecker().IsSupported(CommonsManager.GetAndroidAPILevel);
            Service = isSupported ? new HistoricalExitInfosLogger(ReadExits) : new DummyHistoricalExitInfosLogger();
            Service.Log();
        }
        catch (Exception failure)
        {
            OVL.Error(failure);
            Service = new DummyHistoricalExitInfosLogger();
        }
    }

    private static IReadOnlyList<ExitInfos.HistoricalExitInfo>? ReadExits()
    {
        using var facade = new ExitInfos.HistoricalExitInfosProviderFacade();
        return facade.GetLastExitInfos();
    }
}
