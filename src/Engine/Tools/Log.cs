namespace Orvane.Engine;

public enum LogLevel { Plain, Warning, Error }

/// <summary>The engine's own console. The application's logger is one of its writers, and may listen.</summary>
public static class Log
{
    /// <summary>Hears every line, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string, Exception?>? Written;

    public static void Plain(string text) => Write(LogLevel.Plain, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void Failure(Exception exception, EngineObject? where = null) =>
        Write(LogLevel.Error, where is null ? exception.ToString() : $"{where}: {exception}", exception);

    internal static bool WritesToConsole { get; set; } = true;

    private static void Write(LogLevel level, string text, Exception? exception = null)
    {
        if (!WritesToConsole) { }
        else if (level == LogLevel.Plain) Console.Out.WriteLine(text);
        else Console.Error.WriteLine(text);
        Written?.Invoke(level, text, exception);
    }
}
