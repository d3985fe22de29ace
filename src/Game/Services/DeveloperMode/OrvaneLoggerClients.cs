using Orvane.Engine;

namespace Orvane.Services;

public interface IOrvaneLoggerConnect
{
    /// <summary>Joins all sinks to the log; each is first given what was logged before.</summary>
    void Connect();

    void Disconnect();
}

/// <summary>Everywhere the log goes: the crash reporter always, the consoles for developers.</summary>
public class OrvaneLoggerClients(
    bool shouldLogOnConsole, ICrashReporterLogger crashReporterLogger, ICrashReporterCustomKeys crashReporterCustomKeys)
    : OrvaneObject, IOrvaneLoggerConnect
{
    private readonly List<EventSink<LogDTO>> _handler = [];
    private readonly List<EventSink<KeyValuePair<string, string>>> _customKeysHandler = [];
    [AutoDispose] private OrvaneRemoteLoggerClient? _remoteLogger;

    public void Connect()
    {
        if (shouldLogOnConsole)
        {
            var console = new ConsoleLogSink(Device.IsEditor);
            Register(console.OnLog, console.OnLogs);
        }

        Register(ReportFatal, logs => logs.ForEach(ReportFatal));

        var customKeys = CreateHandler<KeyValuePair<string, string>>(crashReporterCustomKeys.SetCustomKey);
        OVLRegistrar.CustomKeyRegister(customKeys);
        _customKeysHandler.Add(customKeys);

        if (!shouldLogOnConsole) return;

        _remoteLogger = new OrvaneRemoteLoggerClient();
        Register(_remoteLogger.OnLog, _remoteLogger.OnLogs);
    }

    public void Disconnect()
    {
        ReleaseSinks();
        OVLRegistrar.ClearCache();
    }

    protected override void OnDispose()
    {
        ReleaseSinks();
        base.OnDispose();
    }

    /// <summary>The log outlives every session, and holds its sinks until they are taken off.</summary>
    private void ReleaseSinks()
    {
        _customKeysHandler.ForEach(OVLRegistrar.CustomKeyUnregister);
        _customKeysHandler.Clear();
        _handler.ForEach(handler => OVLRegistrar.Unregister(handler));
        _handler.Clear();
    }

    private void Register(Action<LogDTO> onLog, Action<List<LogDTO>> onPastLogs)
    {
        var handler = CreateHandler(onLog);
        OVLRegistrar.Register(handler, onPastLogs);
        _handler.Add(handler);
    }

    private void ReportFatal(LogDTO log)
    {
        if (log.LogSeverity != LogSeverity.Fatal) return;

        var file = Path.GetFileNameWithoutExtension(log.SourceFilePath.Replace('\\', '/'));
        crashReporterLogger.LogException($"Orvane fatal {file} {log.MemberName} {log.SourceLineNumber} {log.Message}");
    }
}

[AutoRegister]
public sealed class OrvaneLoggerService : OrvaneService<OrvaneLoggerClients>
{
    public override Type[] Interfaces { get; } = [typeof(IOrvaneLoggerConnect)];

    protected override void OnStart() => Service = new OrvaneLoggerClients(
        GetDependency<DeveloperMode>().IsHalfModeActive(),
        GetDependency<ICrashReporterLogger>(),
        GetDependency<ICrashReporterCustomKeys>());
}
