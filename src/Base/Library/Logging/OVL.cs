/*
 * Turns each logging call into a LogDTO, keeps it and hands it to the listeners of OnLog. The
 * public overloads only choose a severity and a module and pass on the place of the call; their
 * calls end in the ProcessLog that takes a module. While the game loop runs, that method moves to
 * the main thread before it touches the cache or raises the event. Cache and event sources are
 * static, so all callers share them. Custom keys go another way: they are raised directly and not
 * cached.
 */
using System.Runtime.CompilerServices;
using Orvane.Engine;

namespace Orvane.Library;

/// <summary>
/// The log of the application. Entries reach the sinks that have joined through <see cref="OVLRegistrar"/>; the latest
/// 1000 are kept for sinks that come later. Objects write through their own <c>OVL</c> property, which adds their module.
/// </summary>
/// <remarks>
/// From <c>Info</c> on, a call with a single text names the <em>module</em>: it is shown in brackets, without a message.
/// </remarks>
public static class OVL
{
    private const int CacheSize = 1000;
    /// <summary>
    /// Filled by ProcessLog alone; entry 1001 pushes out entry 1.
    /// </summary>
    private static readonly CollectionWithLimit<LogDTO> Cache = new(CacheSize);

    public static OrvaneEventSource<KeyValuePair<string, string>> OnCustomKeySet { get; } = new();
    public static OrvaneEventSource<LogDTO> OnLog { get; } = new();

    /// <summary>
    /// The compiler fills in member, path and line at the call site when they are left out. A
    /// wrapper has to pass on its own values, or the entries would point to the wrapper.
    /// </summary>
    public static void Trace(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Trace, "", message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Debug(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Debug, "", message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    /// <summary>
    /// The message is required here, so Debug("a") binds to the object overload and "a" is the
    /// message, not the module.
    /// </summary>
    public static void Debug(string module, string message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Debug, module, message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    /// <summary>
    /// Taken for a lone argument whose static type is not string, such as a number or a text held
    /// as object. A lone string prefers the overload with a module.
    /// </summary>
    public static void Info(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Info, "", message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    /// <summary>
    /// Info("Shop", "opened") logs "opened" under Shop; Info("Shop") leaves the message null, which
    /// LogDTO turns into an empty text.
    /// </summary>
    public static void Info(string module, string? message = null, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Info, module, message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Warning(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Warning, "", message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    /// <summary>
    /// Chosen by the static type: an exception held in a variable of type object goes to the object
    /// overload instead, and is logged as its ToString without the stack_trace parameter.
    /// </summary>
    public static void Warning(Exception? exception, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Warning, exception, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Warning(string module, string? message = null, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Warning, module, message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Error(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Error, "", message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Error(Exception? exception, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Error, exception, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Error(string module, string? message = null, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Error, module, message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Fatal(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Fatal, "", message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Fatal(Exception? exception, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Fatal, exception, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public static void Fatal(string module, string? message = null, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        ProcessLog(LogSeverity.Fatal, module, message, null, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    /// <summary>Describes this run in crash reports. Nobody remembers it for sinks that come later.</summary>
    public static void SetLogCustomKey(string key, string value) => OnCustomKeySet.Invoke(new(key, value));

    /// <summary>
    /// Builds a new list, oldest entry first, so the caller can keep or change it without affecting
    /// the cache.
    /// </summary>
    public static List<LogDTO> GetCopyCache() => [.. Cache];

    public static void ClearCache() => Cache.Clear();

    /// <summary>
    /// Reduces the exception to texts at the time of the call, such as
    /// "System.InvalidOperationException Message: boom", and puts the stack under stack_trace. That
    /// value is null for an exception that was not thrown. A null exception still makes an entry,
    /// with an empty message and no parameters. The module stays empty.
    /// </summary>
    private static void ProcessLog(LogSeverity severity, Exception? exception,
        string memberName, string sourceFilePath, int sourceLineNumber, bool hasStyleEnabled) => ProcessLog(
        severity, "",
        exception is null ? null : $"{exception.GetType().FullName} Message: {exception.Message}",
        exception is null ? null : new Dictionary<string, object?> { ["stack_trace"] = exception.StackTrace },
        memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    private static void ProcessLog(LogSeverity severity, string module, object? message, Dictionary<string, object?>? parameters,
        string memberName, string sourceFilePath, int sourceLineNumber, bool hasStyleEnabled)
    {
        // Tools that run no frames have one thread, which counts as the main one.
        if (GameLoop.IsRunning && !MainThread.IsHere)
        {
            // The cache has no lock, so the work is handed over and the method returns without
            // logging here. The entry is built only when the callback runs: its time, and the text
            // of a message object, are from then and not from the call.
            MainThread.Run(() =>
            {
                // Comes before the entry itself, so one call from another thread gives two
                // entries. This one bears the place of this line as its source, hence the caller's
                // path in the text.
                Error($"Message not on Main thread. [Message]: {message}, [Source]: {sourceFilePath}");
                ProcessLog(severity, module, message, parameters, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);
            });
            return;
        }

        var log = new LogDTO(module, message, parameters, severity, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);
        // Stored before the event is raised, so a handler that asks for the cache finds this entry
        // there, and a handler that throws does not lose it.
        Cache.Add(log);
        OnLog.Invoke(log);
    }
}
