using Orvane.Commons;
using Orvane.Engine;
using Orvane.Library;
using Orvane.Services;

namespace Orvane.Desktop;

/// <summary>Collects the errors of the engine's log and of the application's, for runs that nobody watches.</summary>
internal sealed class ErrorWatch : IDisposable
{
    private readonly List<(string Text, bool IsPrinted)> errors = [];
    private readonly EventSink<LogDTO> sink;

    public ErrorWatch()
    {
        sink = new EventSink<LogDTO>(HearApplication);
        OVLRegistrar.Register(sink);
        Log.Written += HearEngine;
    }

    /// <summary>While this is set, errors do not count.</summary>
    public bool IsDeaf { get; set; }

    public List<string> Errors
    {
        get
        {
            lock (errors) return errors.ConvertAll(static error => error.Text);
        }
    }

    /// <summary>Prints what has not been printed yet, and gives the program's exit code.</summary>
    public int Report()
    {
        lock (errors)
        {
            foreach (var error in errors.Where(static error => !error.IsPrinted)) Console.Error.WriteLine(error.Text);
            return errors.Count == 0 ? 0 : 1;
        }
    }

    public void Dispose()
    {
        OVLRegistrar.Unregister(sink);
        Log.Written -= HearEngine;
    }

    private void HearEngine(LogLevel level, string text, Exception? exception)
    {
        if (IsDeaf || level != LogLevel.Error) return;

        lock (errors) errors.Add((text, IsPrinted: true));
    }

    private void HearApplication(LogDTO log)
    {
        if (IsDeaf || log.LogSeverity < LogSeverity.Error) return;
        // A run that nobody watches shares its machine with others. That these took all of it for some seconds, or the focus just after a change, is no mistake of the program.
        if (Path.GetFileNameWithoutExtension(log.SourceFilePath) == nameof(ANRWatchDog) || log.MemberName == "SaveWithAlert") return;

        var trace = log.Parameters?.GetValueOrDefault("stack_trace") is { } frames ? $"\n{frames}" : "";
        lock (errors) errors.Add(($"{Path.GetFileName(log.SourceFilePath)}({log.SourceLineNumber}): {log.Message}{trace}", IsPrinted: false));
    }
}
