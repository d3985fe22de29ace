/*
 * Keeps a text file with one line per run, a reason code and a time in milliseconds, and hands the
 * earlier runs to providers. The first request reads the file, then rewrites it with this run on
 * top as a crash. An orderly close rewrites that top line as requested by the user, so a run that
 * is killed leaves the crash standing.
 */
using Orvane.Engine;
using Orvane.Services.ExitInfos;

namespace Orvane.Platform.Plugins;

/// <summary>How the last runs have ended, newest first. A run stands there as a crash from its start, until it is closed in good order.</summary>
public sealed class ExitHistory
{
    private const int MostExits = 16;

    /// <summary>
    /// Null until the first request; this also keeps the run from being entered, and Closing from
    /// being subscribed, twice.
    /// </summary>
    private List<(int Reason, long Milliseconds)>? earlier;

    public Provider HistoricalExitInfos_CreateInstance(Activity activity, int mostResults, bool areLogsEnabled)
    {
        if (earlier is null)
        {
            var file = PhoneFiles.PathOf("exits.txt");
            earlier = [];
            // Must be read before Write replaces the file. With 16 earlier runs kept, the file has
            // at most 17 lines.
            if (File.Exists(file)) PhoneFiles.Try(() => earlier.AddRange(Read(file).Take(MostExits)));
            Write(file, Reason.Crash);
            SystemEvents.Closing += () =>
            {
                Write(file, Reason.UserRequested);
                return Task.CompletedTask;
            };
        }

        return new Provider([.. earlier.Take(mostResults)]);
    }

    /// <summary>
    /// Lines that are not two numbers, or whose time is outside the range of a date, are skipped.
    /// </summary>
    private static IEnumerable<(int, long)> Read(string file)
    {
        var latest = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();
        foreach (var line in File.ReadLines(file))
            if (line.Split(' ') is [var code, var time] && int.TryParse(code, out var reason) && long.TryParse(time, out var at) && at > 0 && at < latest)
                yield return (reason, at);
    }

    /// <summary>
    /// The time is that of the writing: the start for a run that was killed, the close for one that
    /// ended in order.
    /// </summary>
    private void Write(string file, Reason reason) => PhoneFiles.Try(() => Files.Write(
        file,
        string.Concat(earlier!.Prepend(((int)reason, (long)(GameTime.UtcNow - DateTime.UnixEpoch).TotalMilliseconds)).Select(exit => $"{exit.Item1} {exit.Item2}\n"))));

    public sealed class Provider((int Reason, long Milliseconds)[] exits)
    {
        public int[] GetReasons() => [.. exits.Select(exit => exit.Reason)];

        public long[] GetTimestamps() => [.. exits.Select(exit => exit.Milliseconds)];

        public void Dispose() { }
    }
}
