/*
 * Describes one log entry and its severity, with the text and time fixed when the entry is built.
 */
namespace Orvane.Library;

/// <summary>
/// Debug to Fatal are separate bits, so Warning and Error combine to 12; Trace is 0 and adds no bit
/// to a mask.
/// </summary>
public enum LogSeverity
{
    Trace = 0,
    Debug = 1,
    Info = 2,
    Warning = 4,
    Error = 8,
    Fatal = 16,
}

/// <summary>One entry of the log.</summary>
public readonly struct LogDTO(
    string module,
    object? message,
    IReadOnlyDictionary<string, object?>? parameters,
    LogSeverity logSeverity,
    string memberName,
    string sourceFilePath,
    int sourceLineNumber,
    bool hasStyleEnabled,
    DateTime utcDateSnapshot = default,
    bool isRemote = false)
{
    /// <summary>
    /// Entries written from the same source line share this value, whatever their text.
    /// </summary>
    public string ID => $"{SourceFilePath}{SourceLineNumber}";
    public string Module { get; } = module;
    public string RawMessage { get; } = message?.ToString() ?? "";
    public IReadOnlyDictionary<string, object?>? Parameters { get; } = parameters;
    public LogSeverity LogSeverity { get; } = logSeverity;
    public string MemberName { get; } = memberName;
    public string SourceFilePath { get; } = sourceFilePath;
    public int SourceLineNumber { get; } = sourceLineNumber;
    /// <summary>
    /// Without a given time, the moment of construction counts.
    /// </summary>
    public DateTime UTCDateSnapshot { get; } = utcDateSnapshot == default ? DateTime.UtcNow : utcDateSnapshot;

    /// <summary>Whether the entry may be decorated when it is shown.</summary>
    public bool HasStyleEnabled { get; } = hasStyleEnabled;

    /// <summary>The entry came from another device.</summary>
    public bool IsRemote { get; } = isRemote;

    /// <summary>
    /// Module "Shop" and text "opened" give "[Shop] opened"; an empty module leaves "opened".
    /// </summary>
    public string Message => string.IsNullOrEmpty(Module) ? RawMessage : $"[{Module}] {RawMessage}";
    public bool HasMessage => Message.Length > 0;
    public bool HasParameters => Parameters is { Count: > 0 };
}
