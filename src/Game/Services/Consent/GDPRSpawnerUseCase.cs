/*
 * Lets the player answer the consent question again and carries the new answer to the ads, the
 * device data and analytics. TryDisplayGdprPopupAndWaitUntilClosed puts up a processing screen,
 * opens the SDK's form and waits for its callback, which brings an error or null. On null,
 * PassOnTheChoice reads the answer back from the stored consent string, since the callback does
 * not carry it. On an error nothing is written here, and only the failure is reported.
 */
using Orvane.Configuration;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>What analytics hears about a change of consent.</summary>
public interface IGDPSpawnerInfoProvider
{
    [LogEvent("PrivacyPolicy", "GDPRChanged", "PopupDisplayed")]
    OrvaneEventSource OnGDPRChangePopupDisplayed { get; set; }

    [LogEvent("PrivacyPolicy", "GDPRChanged", "PopupClosed")]
    OrvaneEventSource OnGDPRChangePopupClosed { get; set; }

    [LogEvent("PrivacyPolicy", "GDPRChanged", "Success")]
    OrvaneEventSource OnGDPRChangedSuccessful { get; set; }

    [LogEvent("PrivacyPolicy", "GDPRChanged", "Fail", ["errorCode", "errorMessage"])]
    OrvaneEventSource<string, string> OnGDPRChangedFailed { get; set; }
}

/// <summary>Lets the player choose anew.</summary>
public interface IGDPRSpawnerUseCase : IDisposable
{
    /// <summary>Ends when the form has closed, or has failed to open.</summary>
    Task TryDisplayGdprPopupAndWaitUntilClosed();
}

/// <inheritdoc cref="IGDPRSpawnerUseCase"/>
[AutoRegisterUseCase]
public sealed class GDPRSpawnerUseCase : OrvaneUseCase, IGDPRSpawnerUseCase, IGDPSpawnerInfoProvider
{
    /// <summary>
    /// Show and Hide must be given the same source, so both take it from here.
    /// </summary>
    private const string ProcessingScreenSource = "CHANGE CONSENT";

    [Inject] private readonly IPrivacyGDPRSettings privacySettings = null!;
    [Inject] private readonly IAdsManager adsManager = null!;
    [AutoDispose] private readonly IProcessingScreenUseCase processingScreen;

    public GDPRSpawnerUseCase() => processingScreen = CreateUseCase<IProcessingScreenUseCase>();

    public OrvaneEventSource OnGDPRChangePopupDisplayed { get; set; } = new();
    public OrvaneEventSource OnGDPRChangePopupClosed { get; set; } = new();
    public OrvaneEventSource OnGDPRChangedSuccessful { get; set; } = new();
    public OrvaneEventSource<string, string> OnGDPRChangedFailed { get; set; } = new();

    public async Task TryDisplayGdprPopupAndWaitUntilClosed()
    {
        // Raised before the form is asked for, so a form that fails to open also yields Displayed,
        // then Closed, then Fail.
        OnGDPRChangePopupDisplayed.Invoke();
        var completed = new AsyncTrigger<ConsentFlowError?>();
        processingScreen.Show(ProcessingScreenSource, allowClose: false);
        privacySettings.ShowCmpForExistingUser(completed.Invoke);
        var error = await Async.WaitFor(completed);

        OnGDPRChangePopupClosed.Invoke();
        processingScreen.Hide(ProcessingScreenSource);
        if (error is null)
        {
            PassOnTheChoice();
            return;
        }

        OnGDPRChangedFailed.Invoke(error.Code.ToString(), error.Message);
        // As when the player asks before the first connection: the question can be asked again.
        OVL.Warning($"GDPR flow finished with error: {error.Code} - {error.Message} - {error.PlatformCode} - {error.PlatformMessage}");
    }

    private void PassOnTheChoice()
    {
        OVL.Info("GDPR flow finished successfully");
        // No error means only that the form was completed; the player may have refused in it. An
        // answer that cannot be read counts as a refusal.
        var hasAgreed = GetDependency<INativeGDPR>().HasGdprPurposeOneConsent(whenUnreadable: false);
        adsManager.SetConsent(hasAgreed);
        DeviceData.IsGdprAccepted = hasAgreed;
        // Raised after a refusal too, and only once the ads and the device data have been given
        // the new answer.
        OnGDPRChangedSuccessful.Invoke();
        using var consentInfo = CreateUseCase<IGDPRConsentInfoUseCase>();
        consentInfo.TryLogInfoGDPRData();
    }
}
