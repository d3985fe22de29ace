/*
 * Forwards the calls of one owner to the static OVL, adding the module found on the owner's class.
 * GetModule looks the module up on first need and keeps it. Trace, the exception overloads and
 * Assert go without a module, so their entries show no bracketed prefix. Each method passes on the
 * caller's member, path and line, so that entries point to the code that logged.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Orvane.Library;

/// <summary>The log as one object writes to it, under the module that its class names with <see cref="LogModule"/>.</summary>
public sealed class OVLObject(object owner)
{
    /// <summary>
    /// Null means not looked up yet; an empty text means that the class has no mark.
    /// </summary>
    private string? module;

    public void Trace(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        OVL.Trace(message, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    /// <summary>
    /// OVL.Debug takes a text that is not null, so null becomes empty here; the other levels pass
    /// null on and LogDTO does the same.
    /// </summary>
    public void Debug(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        OVL.Debug(GetModule(), message?.ToString() ?? "", memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public void Info(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        OVL.Info(GetModule(), message?.ToString(), memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public void Warning(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        OVL.Warning(GetModule(), message?.ToString(), memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    /// <summary>
    /// The text and stack trace are made by OVL, which has no overload that takes both an exception
    /// and a module.
    /// </summary>
    public void Warning(Exception? exception, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        OVL.Warning(exception, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public void Error(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        OVL.Error(GetModule(), message?.ToString(), memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public void Error(Exception? exception, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        OVL.Error(exception, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    public void Fatal(object? message, [CallerMemberName] string memberName = "", [CallerFilePath] string sourceFilePath = "",
        [CallerLineNumber] int sourceLineNumber = 0, bool hasStyleEnabled = true) =>
        OVL.Fatal(GetModule(), message?.ToString(), memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled);

    /// <summary>
    /// A failed condition is only logged, as an error, and the caller goes on; CAssert.That throws
    /// instead.
    /// </summary>
    public void Assert(bool condition, string? message = null, [CallerMemberName] string memberName = "",
        [CallerFilePath] string sourceFilePath = "", [CallerLineNumber] int sourceLineNumber = 0)
    {
        if (condition) return;

        object text = message is null ? "Assertion failed!" : $"Assertion failed: {message}";
        OVL.Error(text, memberName, sourceFilePath, sourceLineNumber, hasStyleEnabled: false);
    }

    public void SetLogCustomKey(string key, string value) => OVL.SetLogCustomKey(key, value);

    /// <summary>
    /// Looks at the run-time type, and the mark is inherited, so a subclass without its own takes
    /// that of its base class. The empty fallback is kept too, which spares further reflection.
    /// </summary>
    public string GetModule() => module ??= owner.GetType().GetCustomAttribute<LogModule>()?.ModuleName ?? "";
}
