using Orvane.Engine;
using Orvane.Platform;

namespace Orvane.Game.Tests.Library;

public class CrashReporterTests
{
    [Fact]
    public void Reports_of_all_threads_are_kept()
    {
        using var game = new TestGame();
        var reporter = new LocalCrashReporter();
        Parallel.For(0, 200, i => reporter.SetCustomKey("key", $"{i}"));
        Assert.Equal(200, File.ReadAllLines(ReportsFile).Length);
    }

    [Fact]
    public void Whoever_reports_goes_on_when_nothing_can_be_written()
    {
        using var game = new TestGame();
        Directory.CreateDirectory(ReportsFile);
        new LocalCrashReporter().LogException(new InvalidOperationException("It broke."));
    }

    private static string ReportsFile => Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, "crash-reports.txt");
}
