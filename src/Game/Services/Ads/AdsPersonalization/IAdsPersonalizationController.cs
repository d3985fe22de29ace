/*
 * Defines what a platform's tracking permission must offer, with one implementation for platforms
 * without it and one wrapper that limits requests. The wrapper passes reads and the response
 * action through to the controller it holds, and adds a stored flag in front of the request.
 * Callers check IsAlteringPermissionStateSupported and CanRequestPermission first, because the
 * other calls may throw.
 */
using System.Runtime.CompilerServices;

namespace Orvane.Services.AdsPersonalization;

/// <summary>One platform's permission to track. Ask whether something can be done before doing it.</summary>
public interface IAdsPersonalizationController : IDisposable
{
    MutableAction<PermissionState> OnPermissionRequestResponse { get; set; }

    bool AreAdsPersonalized();
    bool IsAlteringPermissionStateSupported();
    bool CanRequestPermission();
    void RequestPermission();
    PermissionState GetPermissionState();
}

/// <summary>For platforms that know no such permission.</summary>
public sealed class AlwaysPersonalizedController : IAdsPersonalizationController
{
    public MutableAction<PermissionState> OnPermissionRequestResponse { get; set; } = new();

    public bool AreAdsPersonalized() => true;

    public bool IsAlteringPermissionStateSupported() => false;

    public bool CanRequestPermission() => false;

    public void RequestPermission() => throw Refusal.Of("You cannot request permission because altering is not supported");

    /// <summary>
    /// Throws instead of returning a made-up state, so support has to be checked before the state
    /// is read.
    /// </summary>
    public PermissionState GetPermissionState() => throw Refusal.Of("You cannot check permission because altering is not supported");

    public void Dispose() { }
}

/// <summary>A device is asked once, and never again.</summary>
public sealed class SingleRequestPermissionLimitDecorator(IAdsPersonalizationController decorated) : IAdsPersonalizationController
{
    /// <summary>
    /// Stored on the device, so the limit outlasts a restart.
    /// </summary>
    private readonly PrefsValue<bool> wasRequested = new("PersonalizedAdsNativePermissionRequestPopupWasShowed_KEY", false);

    /// <summary>
    /// Both accessors go to the inner controller. Its responses therefore reach those who
    /// subscribed through the wrapper, and a replaced action is replaced for both.
    /// </summary>
    public MutableAction<PermissionState> OnPermissionRequestResponse
    {
        get => decorated.OnPermissionRequestResponse;
        set => decorated.OnPermissionRequestResponse = value;
    }

    public bool AreAdsPersonalized() => decorated.AreAdsPersonalized();

    public bool IsAlteringPermissionStateSupported() => decorated.IsAlteringPermissionStateSupported();

    /// <summary>
    /// Once the flag is set the answer is false, even if the inner state is still NotDetermined.
    /// </summary>
    public bool CanRequestPermission() => !wasRequested.Value && decorated.CanRequestPermission();

    public void RequestPermission()
    {
        if (wasRequested.Value) throw Refusal.Of("Permission already requested. You should first check if it's allowed.");

        // Set before the call, so a request that throws or is cut short still counts as the one
        // allowed.
        wasRequested.Value = true;
        decorated.RequestPermission();
    }

    public PermissionState GetPermissionState() => decorated.GetPermissionState();

    public void Dispose() => decorated.Dispose();
}

file static class Refusal
{
    /// <summary>
    /// Builds the exception and leaves the throw to the caller. The compiler fills in the last
    /// three arguments at the call, so the message names the refusing member, such as
    /// RequestPermission, and not this helper.
    /// </summary>
    public static InvalidOperationException Of(
        string message, [CallerMemberName] string member = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        new(LogsPrefix.GetLogMessage(message, printFilePath: false, member, file, line));
}
