namespace Orvane.Library;

/// <summary>Joins those who show, send or keep the log to it.</summary>
public static class OVLRegistrar
{
    /// <param name="onLog">Hears each entry from now on.</param>
    /// <param name="onGetPastLogs">Is given the kept entries once, inside this call.</param>
    public static void Register(EventSink<LogDTO> onLog, Action<List<LogDTO>>? onGetPastLogs = null)
    {
        OVL.OnLog.RegisterHandler(onLog);
        onGetPastLogs?.Invoke(OVL.GetCopyCache());
    }

    public static void Unregister(EventSink<LogDTO> onLog, Action<List<LogDTO>>? onGetPastLogs = null)
    {
        OVL.OnLog.UnregisterHandler(onLog);
        onGetPastLogs?.Invoke(OVL.GetCopyCache());
    }

    public static void CustomKeyRegister(EventSink<KeyValuePair<string, string>> onCustomKeySet) =>
        OVL.OnCustomKeySet.RegisterHandler(onCustomKeySet);

    public static void CustomKeyUnregister(EventSink<KeyValuePair<string, string>> onCustomKeySet) =>
        OVL.OnCustomKeySet.UnregisterHandler(onCustomKeySet);

    public static void ClearCache() => OVL.ClearCache();
}
