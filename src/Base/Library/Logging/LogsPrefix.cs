namespace Orvane.Library;

/// <summary>Tells the place of the caller in texts that do not go through the log, such as messages of errors.</summary>
public static class LogsPrefix
{
    private const string SourceRoot = "Assets";

    public static string GetLogMessage(object? message, bool printFilePath, string memberName, string sourceFilePath, int sourceLineNumber) =>
        $"{GetLogMessagePrefix(printFilePath, memberName, sourceFilePath, sourceLineNumber)}. {message}";

    public static string GetLogMessagePrefix(bool printFilePath, string memberName, string sourceFilePath, int sourceLineNumber) =>
        $"OVL. {(printFilePath ? FromSourceRoot(sourceFilePath) : DirectoryMethods.GetFileNameFromPath(sourceFilePath, withExtension: false))}.{memberName}";

    private static string FromSourceRoot(string path) => path[Math.Max(0, path.IndexOf(SourceRoot, StringComparison.Ordinal))..];
}
