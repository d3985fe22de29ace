using System.Globalization;
using System.Text.RegularExpressions;

namespace Orvane.Engine;

public enum LogLevel { Plain, Warning, Error }

/// <summary>The engine's own console. The application's logger is one of its writers, and may listen.</summary>
/// <remarks>The marks for bold and coloured text are those of labels.</remarks>
public static partial class Log
{
    /// <summary>The least that also stands in the terminal; with none, nothing does.</summary>
    public static LogLevel? Shown { get; set; } = LogLevel.Plain;

    /// <summary>Hears every line, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string, Exception?>? Written;

    public static void Plain(string text) => Write(LogLevel.Plain, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void Failure(Exception exception, EngineObject? where = null) =>
        Write(LogLevel.Error, where is null ? exception.ToString() : $"{where}: {exception}", exception);

    private static void Write(LogLevel level, string text, Exception? exception = null)
    {
        try
        {
            if (level == LogLevel.Plain && level >= Shown) Console.Out.WriteLine(ForTerminal(text, !Console.IsOutputRedirected));
            else if (level >= Shown) Console.Error.WriteLine(ForTerminal(text, !Console.IsErrorRedirected));
        }
        catch (IOException)
        {
            // The terminal was closed: it belonged to a sister program, which has made way for this one.
        }

        Written?.Invoke(level, text, exception);
    }

    /// <summary>A terminal has other marks for the same, and a file has none. Control characters, as damaged files have them, would command the terminal.</summary>
    internal static string ForTerminal(string text, bool hasMarks) => Mark().Replace(text, mark => mark.Length == 1 ? "?" : !hasMarks ? "" : mark.Value switch
    {
        "<b>" => "\e[1m",
        "</b>" => "\e[22m",
        "</color>" => "\e[39m",
        _ => $"\e[38;2;{Channel(mark, 1)};{Channel(mark, 2)};{Channel(mark, 3)}m",
    });

    private static int Channel(Match mark, int place) => int.Parse(mark.Groups[place].ValueSpan, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"[\p{Cc}-[\t\r\n]]|\r(?!\n)|</?b>|</color>|<color=#([0-9A-F]{2})([0-9A-F]{2})([0-9A-F]{2})>")]
    private static partial Regex Mark();
}
