namespace Orvane.Services;

/// <summary>What analytics hears about consent.</summary>
public interface IGDPRConsentInfoProvder
{
    [LogEvent("PrivacyPolicy", "GDPRInit", "GDPRTryingToDisplay")]
    OrvaneEventSource OnGDPRTryingToDisplay { get; set; }

    [LogEvent("PrivacyPolicy", "GDPRInit", ["consentDialogResult"])]
    OrvaneEventSource<string> OnConsentDialogDismissed { get; set; }

    [LogEvent("PrivacyPolicy", "GDPRInit", "ConsentFlowUserGeography", ["userGeography"])]
    OrvaneEventSource<string> OnConsentFlowUserGeography { get; set; }

    [LogEvent("PrivacyPolicy", "GDPRInit", "GdprPurposeConsent",
        ["purposeConsentState", "purposeConsentValue", "purposeLegitimateInterests", "vendorConsents", "vendorLegitimateInterests"])]
    OrvaneEventSource<GdprPurposeConsentState, string, string, string, string> OnGDPRConsentInit { get; set; }

    [LogEvent("PrivacyPolicy", "GDPRChanged", "GdprPurposeConsent",
        ["purposeConsentState", "purposeConsentValue", "purposeLegitimateInterests", "vendorConsents", "vendorLegitimateInterests"])]
    OrvaneEventSource<GdprPurposeConsentState, string, string, string, string> OnGDPRConsent { get; set; }
}

/// <summary>Reports the steps and the outcome of asking for consent.</summary>
public interface IGDPRConsentInfoUseCase : IDisposable
{
    void TryLogInfoGDPRData();
    void TryLogInitInfoGDPRData();
    void LogGDPRTryingToDisplay();
    void LogConsentFlowUserGeography(string geography);
    void OnConsentDialogDismissed(string dialogResult);
}

/// <inheritdoc cref="IGDPRConsentInfoUseCase"/>
[AutoRegisterUseCase]
public sealed class GDPRConsentInfoUseCase : OrvaneUseCase, IGDPRConsentInfoUseCase, IGDPRConsentInfoProvder
{
    [Inject] private readonly INativeGDPR nativeGdpr = null!;
    [Inject] private readonly IGdprStatusUpdater status = null!;

    public OrvaneEventSource OnGDPRTryingToDisplay { get; set; } = new();
    public OrvaneEventSource<string> OnConsentDialogDismissed { get; set; } = new();
    public OrvaneEventSource<string> OnConsentFlowUserGeography { get; set; } = new();
    public OrvaneEventSource<GdprPurposeConsentState, string, string, string, string> OnGDPRConsentInit { get; set; } = new();
    public OrvaneEventSource<GdprPurposeConsentState, string, string, string, string> OnGDPRConsent { get; set; } = new();

    public void TryLogInfoGDPRData() => TryLog(OnGDPRConsent, nameof(TryLogInfoGDPRData));

    public void TryLogInitInfoGDPRData() => TryLog(OnGDPRConsentInit, nameof(TryLogInitInfoGDPRData));

    public void LogGDPRTryingToDisplay() => OnGDPRTryingToDisplay.Invoke();

    public void LogConsentFlowUserGeography(string geography) => OnConsentFlowUserGeography.Invoke(geography);

    void IGDPRConsentInfoUseCase.OnConsentDialogDismissed(string dialogResult)
    {
        status.ChangeGdprStatus(true);
        OnConsentDialogDismissed.Invoke(dialogResult);
    }

    private void TryLog(OrvaneEventSource<GdprPurposeConsentState, string, string, string, string> report, string step)
    {
        var (purposes, interests) = (nativeGdpr.GetGdprPurposeConsents(), nativeGdpr.GetGdprPurposeLegitimateInterests());
        var (vendors, vendorInterests) = (nativeGdpr.GetGdprVendorConsents(), nativeGdpr.GetGdprVendorLegitimateInterests());
        var state = nativeGdpr.GetGdprPurposeConsentsState();
        if (purposes.Length > 0 && interests.Length > 0) report.Invoke(state, purposes, interests, vendors, vendorInterests);
        else if (nativeGdpr is not NativeGDPR.GdprAdapterDummy) OVL.Error($"[GDPRConsentInfoUseCase] - {step} - purposeConsents or purposeLegitimateInterests is null or empty");
    }
}
