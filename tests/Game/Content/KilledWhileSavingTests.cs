using Orvane.Content;

namespace Orvane.Game.Tests.Content;

public class KilledWhileSavingTests
{
    [Fact]
    public void The_record_is_the_last_one_or_the_one_before()
    {
        var folder = Directory.CreateTempSubdirectory("orvane-killed-").FullName;
        try
        {
            var latest = new int[4];
            for (var kill = 0; kill < 3; kill++)
            {
                Parallel.For(0, latest.Length, series => latest[series] = Math.Max(latest[series], WriteUntilKilled(folder, PreferencesOf(series), kill + series)));
                for (var series = 0; series < latest.Length; series++) Check(PreferencesOf(series), latest[series]);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }

        string PreferencesOf(int series) => Path.Combine(folder, $"{series}", "preferences.db");
    }

    /// <returns>The last step that was reported as saved.</returns>
    private static int WriteUntilKilled(string folder, string preferences, int seed)
    {
        var latest = 0;
        using var writer = DoomedProcess.Start(folder, RecordWriter.Argument, preferences);
        for (var saves = 0; saves <= seed % 4; saves++) latest = int.Parse(writer.StandardOutput.ReadLine()!);
        Thread.Sleep(new Random(seed).Next(12));
        writer.Kill();
        while (writer.StandardOutput.ReadLine() is { } line)
            if (int.TryParse(line, out var saved)) latest = Math.Max(latest, saved);
        writer.WaitForExit();
        return latest;
    }

    private static void Check(string preferences, int latest)
    {
        using var world = new LibraryWorld(preferences: preferences);
        var steps = RecordWriter.ReadSteps(LibraryWorld.Get<IPlayerDataManager>().PlayerData).Distinct().ToArray();
        Assert.True(steps is [var step] && step >= latest, $"{string.Join(", ", steps)} after {latest}");
        Assert.DoesNotContain(TestGame.Logged(LogSeverity.Fatal), text => text.StartsWith("The player's record cannot be read."));
    }
}
