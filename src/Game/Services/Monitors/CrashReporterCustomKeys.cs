/*
 * Attaches named texts to crash reports. The constructor sets the build, the country and the start
 * time, and SetCustomKey lets other code add more; both go through SetKey, which logs the value
 * and hands it to the reporter. The service at the end creates the object from its dependencies
 * and offers it by its interface.
 */
using System.Globalization;

namespace Orvane.Services;

public interface ICrashReporterCustomKeys
{
    void SetCustomKey(KeyValuePair<string, string> customKey);
}

/// <summary>Describes the run to the crash reporter.</summary>
public class CrashReporterCustomKeys : OrvaneObject, ICrashReporterCustomKeys
{
    private const string BUILD_ID_KEY = "Build_ID";
    private const string COUNTRY_CODE_KEY = "CountryCode";
    private const string START_SYSTEM_TIME_LOCAL_KEY = "StartSystemTimeLocal";
    private const string START_SYSTEM_TIME_UTC_KEY = "StartSystemTimeUTC";
    /// <summary>
    /// Carries no offset from UTC, so only the key tells which of the two times is local.
    /// </summary>
    private const string DATE_TIME_FORMAT = "yyyy-MM-dd HH:mm:ss";

    [Inject] private readonly ICrashReporter _crashReporter = null!;

    public CrashReporterCustomKeys(string countryCode, string buildId)
    {
        SetKey(BUILD_ID_KEY, buildId);
        SetKey(COUNTRY_CODE_KEY, countryCode);
        // The invariant culture keeps the Gregorian calendar and the separators whatever the
        // language of the device.
        SetKey(START_SYSTEM_TIME_LOCAL_KEY, DateTime.Now.ToString(DATE_TIME_FORMAT, CultureInfo.InvariantCulture));
        SetKey(START_SYSTEM_TIME_UTC_KEY, DateTime.UtcNow.ToString(DATE_TIME_FORMAT, CultureInfo.InvariantCulture));
    }

    public void SetCustomKey(KeyValuePair<string, string> customKey) => SetKey(customKey.Key, customKey.Value);

    private void SetKey(string key, string value)
    {
        OVL.Debug($"[CrashReporterCustomKeysSetter] The value of the {key} key has been changed - {value}");
        // The call is handed over as a delegate, so CachedCrashReporter governs when it runs.
        CachedCrashReporter.Instance!.Invoke(() => _crashReporter.SetCustomKey(key, value));
    }
}

[AutoRegister]
public sealed class CrashReporterCustomKeysService : OrvaneService<CrashReporterCustomKeys>
{
    public override Type[] Interfaces { get; } = [typeof(ICrashReporterCustomKeys)];

    /// <summary>
    /// Country and build are read once, here; a later change of country does not update its key by
    /// itself.
    /// </summary>
    protected override void OnStart() => Service = new CrashReporterCustomKeys(
        GetDependency<ICountryCodeProvider>().CountryCode,
        GetDependency<IApplicationBuildInfo>().GetBuildId());
}
