/*
 * Passes log messages to OVL with the caller's name, path and number, which the compiler fills in
 * when the caller leaves them out. Each severity has its own OVL method, chosen after one check
 * that lets only errors through while the verbose switch is off.
 */
using System.Runtime.CompilerServices;

namespace Orvane.Services;

public enum LogType
{
    Error,
    Warning,
    Information,
}

/// <summary>The log of the bridges, which keeps only errors: callbacks are many, and carry ids and links.</summary>
public static class CommonHelper
{
    public const bool VERBOSE_LOGS_ENABLED = false;

    public static void TryLog(
        LogType logType, string message, bool printPath = false,
        [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "", [CallerLineNumber] int sourceLineNumber = 0)
    {
        // As the switch is a constant false, a warning or information ends here.
        if (logType != LogType.Error && !VERBOSE_LOGS_ENABLED) return;

        object text = printPath ? $"{message} ({sourceFilePath})" : message;
        if (logType == LogType.Error) OVL.Error(text, memberName, sourceFilePath, sourceLineNumber);
        else if (logType == LogType.Warning) OVL.Warning(text, memberName, sourceFilePath, sourceLineNumber);
        else OVL.Info(text, memberName, sourceFilePath, sourceLineNumber);
    }
}
