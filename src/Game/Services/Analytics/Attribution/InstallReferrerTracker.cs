/*
 * Sends the referrer details as one analytics event and sets a stored flag, so that later runs do
 * not send it again.
 */
using System.Globalization;

namespace Orvane.Services;

/// <summary>Reports the store's referrer, once in the life of an installation.</summary>
public sealed class InstallReferrerTracker : OrvaneObject
{
    private readonly PrefsValue<bool> _wasLogged = new("InstallReferrerTracker_WasReferrerDetailsLogged", false);

    /// <summary>
    /// The names match the type arguments by position; both times travel as text.
    /// </summary>
    [LogEvent("UserSource", "InstallReferrer", ["referrer", "referrerClickTime", "appInstallTime", "instantExperienceLaunched"])]
    public OrvaneEventSource<string, string, string, bool> OnReferrerDetailsArrived { get; set; } = new();

    public void LogReferrerDetailsIfNotLoggedYet(ReferrerDetails details)
    {
        if (_wasLogged.Value) return;

        OnReferrerDetailsArrived.Invoke(details.Referrer, Format(details.ReferrerClickTime), Format(details.AppInstallTime), details.InstantExperienceLaunched);
        // Set after the event, so an exception while sending leaves the flag unset and the next
        // start tries again.
        _wasLogged.Value = true;
    }

    private static string Format(DateTime time) => time.ToString(EventParametersGenerator.TimeFormat, CultureInfo.InvariantCulture);
}
