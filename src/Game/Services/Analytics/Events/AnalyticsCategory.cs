using Orvane.Engine;

namespace Orvane.Services;

/// <summary>
/// An event is named by three nested classes: its category, its action and, where there is one, its label. Their names
/// are what the sinks receive. The innermost class has a LogEvent whose parameters are those of the event.
/// </summary>
public abstract class AnalyticsCategory<TCategory>
{
    private const string Namespace = "Orvane.Legacy.OrvaneExtensions.Analytics.OrvaneAnalytics.CategoriesActionsLabels";

    public static string CategoryName => typeof(TCategory).Name;

    protected static IOrvaneAnalytics Analytics => StaticInstance<IOrvaneAnalytics>.Instance!;

    public abstract class AnalyticsAction<TAction>
    {
        public static string ActionName => typeof(TAction).Name;

        protected static void Log(params (string Name, object? Value)[] parameters) => Send(ActionName, null, parameters);

        /// <summary>Logs the event once in the life of an installation.</summary>
        protected static void LogOneTime(params (string Name, object? Value)[] parameters) => SendOneTime(ActionName, null, parameters);

        public abstract class AnalyticsLabel<TLabel>
        {
            public static string LabelName => typeof(TLabel).Name;

            protected static void Log(params (string Name, object? Value)[] parameters) => Send(ActionName, LabelName, parameters);

            /// <inheritdoc cref="AnalyticsAction{TAction}.LogOneTime"/>
            protected static void LogOneTime(params (string Name, object? Value)[] parameters) => SendOneTime(ActionName, LabelName, parameters);

            /// <summary>Logs the event, and has it sent at once with all that waits.</summary>
            protected static void LogEventWithFlush(params (string Name, object? Value)[] parameters)
            {
                Log(parameters);
                CachedAnalytics.Instance?.Invoke(() => Analytics.FlushAllEvents());
            }
        }
    }

    protected static void Send(string? action, string? label, (string Name, object? Value)[] parameters)
    {
        var customParameters = ToMap(parameters);
        CachedAnalytics.Instance?.Invoke(() => Analytics.LogEvent(CategoryName, action, label, customParameters));
    }

    // Asked inside the step: an event that was raised twice before analytics came is sent once.
    private static void SendOneTime(string action, string? label, (string Name, object? Value)[] parameters)
    {
        var customParameters = ToMap(parameters);
        var path = label is null ? $"{CategoryName}.{action}" : $"{CategoryName}.{action}.{label}";
        CachedAnalytics.Instance?.Invoke(() => TryReportOneTimeEvent(path, () => Analytics.LogEvent(CategoryName, action, label, customParameters)));
    }

    private static void TryReportOneTimeEvent(string path, Action eventToCall)
    {
        var key = $"{Namespace}.{path}.<>c-WasEventReported";
        if (Preferences.Has(key)) return;

        eventToCall();
        Preferences.SetInt(key, 1);
    }

    private static Dictionary<string, object?>? ToMap((string Name, object? Value)[] parameters) =>
        parameters.Length == 0 ? null : parameters.ToDictionary(parameter => parameter.Name, parameter => parameter.Value);
}
